set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR})
set(CMAKE_CXX_FLAGS_RELEASE "-O2 -g1 -DNDEBUG")
set(CMAKE_EXE_LINKER_FLAGS_RELEASE -gz)
set(CMAKE_CXX_FLAGS_DEBUG "-Og -g1")

# Without contraction, float arithmetic gives the same result on every processor.
add_compile_options(-Wall -Wextra -Wnon-virtual-dtor -Wno-missing-field-initializers
                    -ffp-contract=off -ffile-prefix-map=${CMAKE_SOURCE_DIR}/=)
if(CMAKE_CXX_COMPILER_ID STREQUAL GNU)
    # g++ 12 reports overlapping copies that are not there when it inlines std::string, and overflows when optimising.
    add_compile_options(-Wno-restrict
                        "$<$<CONFIG:Release>:-Wno-array-bounds;-Wno-stringop-overflow;-Wno-stringop-overread>")
    # In a unity build it takes every source for a header, and objects to a lambda in a coroutine's frame.
    if(CMAKE_UNITY_BUILD)
        add_compile_options(-Wno-subobject-linkage)
    endif()
endif()

find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1
        CCACHE_SLOPPINESS=pch_defines,time_macros ${CCACHE})
endif()

find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()

find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(fmt REQUIRED)

# What the game, the server and the tests are all compiled with. The content tools stay outside: they only run
# during the build, where sanitizers would slow them down.
add_library(tarvello_options INTERFACE)
target_link_libraries(tarvello_options INTERFACE fmt::fmt Threads::Threads)
if(TARVELLO_SANITIZERS)
    target_compile_options(tarvello_options INTERFACE
        -fsanitize=${TARVELLO_SANITIZERS} -fno-sanitize-recover=all -fno-omit-frame-pointer)
    target_compile_definitions(tarvello_options INTERFACE _GLIBCXX_ASSERTIONS)
    # The sanitizers' tables are full of addresses, which every test's start would otherwise have to relocate.
    target_link_options(tarvello_options INTERFACE -fsanitize=${TARVELLO_SANITIZERS} -no-pie)
endif()

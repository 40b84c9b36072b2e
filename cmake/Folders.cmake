set(TARVELLO_COMMON_HEADERS
    <algorithm> <array> <chrono> <cmath> <coroutine> <cstdint> <deque> <filesystem> <functional> <map> <memory>
    <optional> <set> <span> <stdexcept> <string> <string_view> <unordered_map> <utility> <variant> <vector>
    <fmt/format.h> <glm/glm.hpp> <glm/gtc/quaternion.hpp>)

# tarvello_precompile(NAME HEADERS...): a target that only holds a precompiled header for others to reuse.
function(tarvello_precompile name)
    file(CONFIGURE OUTPUT ${name}.cpp CONTENT "")
    add_library(${name} OBJECT ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
    target_link_libraries(${name} PRIVATE tarvello_options)
    target_precompile_headers(${name} PRIVATE ${ARGN})
endfunction()

tarvello_precompile(tarvello_pch ${TARVELLO_COMMON_HEADERS})

# tarvello_join_by_folder(SOURCES): in a unity build, replaces them by one source for each folder that includes them all,
# which spares instantiating the same templates for each. So a name that is local to a file must be unique in its folder.
# CMake's own way names them by their full paths, so that no other clone would find anything in the compiler's cache.
function(tarvello_join_by_folder variable)
    if(NOT CMAKE_UNITY_BUILD)
        return()
    endif()
    set(names)
    foreach(source IN LISTS ${variable})
        cmake_path(GET source PARENT_PATH folder)
        cmake_path(RELATIVE_PATH folder BASE_DIRECTORY ${CMAKE_SOURCE_DIR})
        string(MAKE_C_IDENTIFIER ${folder} name)
        list(APPEND names ${name})
        cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${CMAKE_BINARY_DIR}/joined)
        string(APPEND includes_${name} "#include \"${source}\"\n")
    endforeach()
    list(REMOVE_DUPLICATES names)
    set(joined)
    foreach(name IN LISTS names)
        file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/joined/${name}.cpp CONTENT "${includes_${name}}")
        list(APPEND joined ${CMAKE_BINARY_DIR}/joined/${name}.cpp)
    endforeach()
    set(${variable} ${joined} PARENT_SCOPE)
endfunction()

# tarvello_folder(NAME FOLDER [PCH]): an object library of every source below FOLDER, programs' main.cpp aside.
function(tarvello_folder name folder)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
    tarvello_join_by_folder(sources)
    add_library(${name} OBJECT ${sources})
    set_target_properties(${name} PROPERTIES UNITY_BUILD OFF)
    target_link_libraries(${name} PUBLIC tarvello_options)
    if(ARGC GREATER 2)
        target_precompile_headers(${name} REUSE_FROM ${ARGV2})
    else()
        target_precompile_headers(${name} REUSE_FROM tarvello_pch)
    endif()
endfunction()

# tarvello_group(NAME FOLDERS...): linking NAME links every object of those folders, referenced or not, because
# components that only templates name register themselves.
function(tarvello_group name)
    add_library(${name} INTERFACE)
    foreach(folder IN LISTS ARGN)
        target_link_libraries(${name} INTERFACE ${folder} $<TARGET_OBJECTS:${folder}>)
    endforeach()
endfunction()

# tarvello_subfolders(OUT): the names of the folders with sources below the current one.
function(tarvello_subfolders out)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} */*.cpp)
    list(FILTER sources INCLUDE REGEX "/")
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
    list(TRANSFORM sources REPLACE "/.*" "")
    list(REMOVE_DUPLICATES sources)
    set(${out} ${sources} PARENT_SCOPE)
endfunction()

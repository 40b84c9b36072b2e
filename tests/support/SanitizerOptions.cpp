// Read by the address sanitizer before anything else. ASAN_OPTIONS overrides single ones.
//
// The leak checker guesses where the thread-local data of a loaded graphics driver lies, and crashes when it guesses
// wrong. Freed memory is watched for 64 MB instead of 256: touching fresh pages is a good part of a short test's time.
extern "C" const char* __asan_default_options();
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0:quarantine_size_mb=64";
}

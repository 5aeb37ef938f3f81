// What the leak sanitizer is told to overlook: tables of the system's libraries, which they keep until the
// end. Other builds don't call it.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig\nleak:libWPEWebKit\n"; }

# These tests measure time, so they run alone.
set_tests_properties(WebViewTest.AKeyStopsRepeatingWhenReleased PROPERTIES RUN_SERIAL ON)

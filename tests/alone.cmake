# This test measures time, so it runs alone.
set_tests_properties(WebViewTest.AKeyStopsRepeatingWhenReleased PROPERTIES RUN_SERIAL ON)

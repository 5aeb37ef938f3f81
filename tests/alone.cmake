# Tests of how fast something answers: nothing else runs beside them.
set_tests_properties(WebViewTest.AKeyStopsRepeatingWhenReleased PROPERTIES RUN_SERIAL ON)

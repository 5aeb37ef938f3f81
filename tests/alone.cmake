# Tests of how fast something answers: nothing else runs beside them.
set_tests_properties(WebViewTest.AHeldKeyEndsWhenItIsLetGo PROPERTIES RUN_SERIAL ON)

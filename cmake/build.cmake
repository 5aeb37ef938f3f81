# Compiler options, and the functions that declare libraries, programs and tests.

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_CXX_FLAGS_DEBUG "-O0 -g")
set(CMAKE_CXX_FLAGS_RELWITHDEBINFO "-O2 -g1")

find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_SOURCE_DIR}/cmake/compile)
endif()
add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}=. -fdebug-compilation-dir=.)
find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()

# Warnings are errors in debug builds only: a user's compiler may be newer and have new warnings.
add_compile_options(-Wall -Wextra $<$<CONFIG:Debug>:-Werror> -Wno-missing-field-initializers)
# Everything that uses the precompiled header must be compiled with the same options.
add_compile_options(-pthread "SHELL:-Xclang -fno-pch-timestamp")
# Hardening: an attack through a bug that is still there crashes the app instead.
add_compile_options(-fstack-protector-strong)
add_link_options(-Wl,-z,relro,-z,now)
if(PIROU_SANITIZE)  # with -O1 the tests take half the time
    add_compile_options(-fsanitize=${PIROU_SANITIZE} -fno-sanitize-recover=all -fno-omit-frame-pointer -O1 -g1)
    add_link_options(-fsanitize=${PIROU_SANITIZE})
else()  # _FORTIFY_SOURCE hides errors from the sanitizers, and only works with optimisation
    add_compile_definitions(_FORTIFY_SOURCE=2)
endif()
include_directories(${CMAKE_SOURCE_DIR}/src ${CMAKE_SOURCE_DIR})

# Precompiled headers, built once for the whole program. So everything gets the include paths of their libraries.
link_libraries(Boost::json fmt::fmt Threads::Threads)
add_compile_definitions(_REENTRANT)  # SDL's package defines it, so the precompiled header needs it, too
# A path relative to the build folder, which is the same for ccache in every checkout.
set(owner $<TARGET_PROPERTY:PRECOMPILE_HEADERS_REUSE_FROM>)
set(header CMakeFiles/$<IF:$<BOOL:${owner}>,${owner},$<TARGET_PROPERTY:NAME>>.dir/cmake_pch.hxx)
set(CMAKE_CXX_COMPILE_OPTIONS_CREATE_PCH -Xclang -emit-pch -Xclang -include -Xclang ${header} -x c++-header)
set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -Xclang -include-pch -Xclang ${header}.pch -Xclang -include -Xclang ${header})
foreach(name precompiled precompiled_libraries)
    add_library(${name} STATIC ${CMAKE_SOURCE_DIR}/cmake/precompiled.cpp)
    target_precompile_headers(${name} PRIVATE <cmake/${name}.h>)
    target_compile_options(${name} PRIVATE -fpch-instantiate-templates)  # once, not in every source
endforeach()

# pirou_library(NAME [FOLDERS dir...] [EXCEPT dir] [USES library...]): a layer. Compiles every source below the
# folders (default: NAME). USES lists the libraries that it may include from, ours and the system's.
function(pirou_library name)
    cmake_parse_arguments(ARG "" "EXCEPT" "FOLDERS;USES" ${ARGN})
    if(NOT ARG_FOLDERS)
        set(ARG_FOLDERS ${name})
    endif()
    set(sources)
    foreach(folder ${ARG_FOLDERS})
        file(GLOB_RECURSE found CONFIGURE_DEPENDS ${folder}/*.cpp)
        list(APPEND sources ${found})
    endforeach()
    if(ARG_EXCEPT)
        list(FILTER sources EXCLUDE REGEX "/${ARG_EXCEPT}/")
    endif()
    if(NOT sources)
        add_library(${name} INTERFACE)
        target_link_libraries(${name} INTERFACE ${ARG_USES})
    else()
        add_library(${name} STATIC ${sources})
        target_precompile_headers(${name} REUSE_FROM precompiled)
        target_link_libraries(${name} PUBLIC ${ARG_USES})
        set_property(GLOBAL APPEND PROPERTY PIROU_LIBRARIES ${name})
    endif()
    file(RELATIVE_PATH here ${CMAKE_SOURCE_DIR} ${CMAKE_CURRENT_SOURCE_DIR})
    list(TRANSFORM ARG_FOLDERS PREPEND ${here}/)
    set_property(TARGET ${name} PROPERTY PIROU_FOLDERS "${ARG_FOLDERS}")
endfunction()

# Links a program with whole libraries: component types register themselves in static variables, and the linker would
# drop those whose files nothing else refers to.
function(pirou_link program)
    target_precompile_headers(${program} REUSE_FROM precompiled)
    target_link_libraries(${program} PRIVATE ${ARGN})
    get_property(libraries GLOBAL PROPERTY PIROU_LIBRARIES)
    list(JOIN libraries "," libraries)
    set_property(TARGET ${program} PROPERTY LINK_LIBRARY_OVERRIDE "WHOLE_ARCHIVE,${libraries}")
endfunction()

# pirou_tests(FOLDER library...): builds the tests in this subfolder as one program.
function(pirou_tests name)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${name}/*.cpp)
    if(NOT sources)
        return()
    endif()
    string(REPLACE "/" "_" target ${name})
    add_executable(${target}_tests ${sources})
    pirou_link(${target}_tests test_support ${ARGN})
    # Tests run once, so fast compiling matters more than fast code. The precompiled header doesn't allow -O0.
    target_compile_options(${target}_tests PRIVATE "$<$<CONFIG:RelWithDebInfo>:-Og>")
    target_link_libraries(${target}_tests PRIVATE GTest::gmock GTest::gtest_main)
    gtest_discover_tests(${target}_tests DISCOVERY_MODE PRE_TEST NO_PRETTY_VALUES)
endfunction()

// What it costs to read a large reply of the server.
#include <benchmark/benchmark.h>

#include "core/net/reply_envelope.h"

namespace {

// Builds one reply of about two megabytes in memory and reads it again and again in two ways.
// BareParse is the measure for comparison: what ReadReply takes beyond it is the cost of the
// envelope.
constexpr std::size_t kSize = 2'000'000;  // bytes

std::string MakeReply() {
    std::string reply = R"({"result":true,"data":{"common_master_data":{"m_gstory":{)";
    // The size is checked before each story, so the reply passes the limit by less than one story
    // and the closing braces.
    for (int i = 1; reply.size() < kSize; ++i) {
        reply += fmt::format(
            R"({}"{}":{{"gsid":{},"tid":{},"st":2,"name":"高瀬 蓮 本編","ra":4.5,"img":"cover.png"}})",
            i == 1 ? "" : ",", i, i, i % 50);
    }
    // Closes m_gstory, common_master_data, data and the reply itself.
    return reply + "}}}}";
}

template <class Read>
void Run(benchmark::State& state, Read read) {
    const std::string reply = MakeReply();
    for (auto _ : state) benchmark::DoNotOptimize(read(reply));
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * reply.size()));
}

void ReadReply(benchmark::State& state) {
    Run(state, [](const std::string& reply) { return Tacet::ReadEnvelope(reply); });
}
void BareParse(benchmark::State& state) {
    Run(state, [](const std::string& reply) { return boost::json::parse(reply); });
}
BENCHMARK(BareParse)->Unit(benchmark::kMillisecond);
BENCHMARK(ReadReply)->Unit(benchmark::kMillisecond);

}  // namespace

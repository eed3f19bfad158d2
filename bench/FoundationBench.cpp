// The foundation, which everything uses, must cost next to nothing.
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <new>

#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"

namespace {
std::size_t allocations = 0;
}
[[gnu::noinline]] void* operator new(std::size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace foundation {
namespace {

void SetWithTenSubscribers(benchmark::State& state) {
  ReactiveProperty<double> cash;
  Disposer owner;
  double sum = 0;
  for (int i = 0; i < 10; ++i)
    cash.Select([i](double c) { return c - i; }).Where([](double c) { return c >= 0; }).Subscribe(owner, [&sum](double c) { sum += c; });
  double value = 0;
  const std::size_t before = allocations;
  for (auto _ : state) cash.Set(value += 1);
  state.counters["allocations"] = static_cast<double>(allocations - before) / static_cast<double>(state.iterations());
  benchmark::DoNotOptimize(sum);
}
BENCHMARK(SetWithTenSubscribers);

void SubscribeAndEnd(benchmark::State& state) {
  ReactiveProperty<int> level;
  int heard = 0;
  for (auto _ : state) {
    Disposer owner;
    level.Subscribe(owner, [&heard](int l) { heard += l; });
    owner.Dispose();
    FreeEnded();
  }
  benchmark::DoNotOptimize(heard);
}
BENCHMARK(SubscribeAndEnd);

template <int N>
struct IService {
  virtual ~IService() = default;
};
template <int N>
struct Service final : Implements<IService<N>> {
  Service(IService<N - 1>&, IService<(N > 1 ? N - 2 : 0)>&, IService<N / 2>&, IService<N / 3>&, IService<0>&, IDisposer&) {}
};
template <>
struct Service<0> final : Implements<IService<0>> {};

template <int... N>
void BindAll(Context& context, std::integer_sequence<int, N...>) {
  (context.BindAtOnce<Service<N>>(), ...);
}

void ContextOf200Classes(benchmark::State& state) {
  for (auto _ : state) {
    Context context;
    BindAll(context, std::make_integer_sequence<int, 200>());
    context.Start();
    context.Dispose();
  }
}
BENCHMARK(ContextOf200Classes)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace foundation

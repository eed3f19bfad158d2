// Keeps and reuses views that come and go often: floating texts, bubbles, people.
//
//   class BubbleView {
//    public:
//     BubbleView(engine::Interface& interface, foundation::IDisposer& disposer);
//     void SetVisible(bool visible);
//     void ResetView();  // optional: called at every Spawn
//   };
//   BindViewPool<BubbleView>(context);
//   BubbleView& bubble = bubbles.Spawn(incident);  // returns to the pool when the incident ends
//
// Rows of a panel that is built once need no pool: interface.Make("row", disposer).
#pragma once

#include <map>
#include <tuple>
#include <unordered_map>
#include <vector>

#include "foundation/Context.h"

namespace panels {

// Views can have kinds: ViewPool<FirefighterView, int> passes an int to the view's constructor and reuses only views of the same int.
template <class T, class... Kind>
class ViewPool {
 public:
  explicit ViewPool(const foundation::Factory<T(Kind...)>& factory) : factory_(factory) {}

  T& Spawn(Kind... kind, foundation::IDisposer& owner) {
    std::vector<T*>& free = free_[{kind...}];
    T* view = nullptr;
    if (free.empty()) {
      view = &factory_.Create(kind...);
    } else {
      view = free.back();
      free.pop_back();
    }
    if constexpr (requires { view->ResetView(); }) view->ResetView();
    view->SetVisible(true);
    auto& stay = foundation::MakeOwned<foundation::Disposer>(owner);
    stays_[view] = &stay;
    foundation::OnDisposal(stay, [this, view, &free] {
      stays_.erase(view);
      view->SetVisible(false);
      free.push_back(view);
    });
    return *view;
  }

  bool IsSpawned(const T& view) const { return stays_.contains(&view); }
  // Returns the view to the pool before its owner ends.
  void DespawnIfSpawned(T& view) {
    if (IsSpawned(view)) Stay(view).Dispose();
  }
  // An owner that ends when the view returns to the pool. Throws std::out_of_range if the view isn't in use.
  foundation::Disposer& Stay(const T& view) const { return *stays_.at(&view); }

 private:
  const foundation::Factory<T(Kind...)>& factory_;
  std::map<std::tuple<Kind...>, std::vector<T*>> free_;
  std::unordered_map<const T*, foundation::Disposer*> stays_;
};

template <class T, class... Kind>
void BindViewPool(foundation::Context& context) {
  context.BindFactory<T, foundation::Factory<T(Kind...)>>();
  context.Bind<ViewPool<T, Kind...>>();
}

}  // namespace panels

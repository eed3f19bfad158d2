#include "app/SceneManagementService.h"

#include <algorithm>

namespace app {

SceneManagementService::SceneManagementService(ISceneLoader& loader, foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer)
    : loader_(loader) {
  dispatcher.EveryUpdate().Subscribe(disposer, [this] { Continue(); });
}

void SceneManagementService::ReloadSavegame() {
  // A savegame that can't be loaded keeps its sequence waiting for good. A new one is the way out.
  if (isWaitingForSavegame_) steps_.clear();
  isWaitingForSavegame_ = false;
  Request(Sequence::ReloadSavegame);
}

void SceneManagementService::Request(Sequence sequence) {
  if (std::ranges::find(requests_, sequence) == requests_.end()) requests_.push_back(sequence);
}

void SceneManagementService::Begin(Sequence sequence) {
  const auto step = [this](auto action) {
    steps_.push_back([action] {
      action();
      return true;
    });
  };
  step([this] { loader_.Load(SceneIndex::LoadingScreen); });
  if (sequence != Sequence::InitializeGame) {
    step([this] { loader_.UnloadLevel(); });
    step([this] { loader_.Unload(SceneIndex::Game); });
  }
  if (sequence != Sequence::ReloadGameScene) {
    step([this] {
      loader_.Unload(SceneIndex::Savegame);
      isSavegameLoaded_ = false;  // the report comes while the scene is being loaded
      loader_.Load(SceneIndex::Savegame);
    });
    steps_.push_back([this] {
      isWaitingForSavegame_ = !isSavegameLoaded_;
      return isSavegameLoaded_;
    });
  }
  step([this] { loader_.Load(SceneIndex::Game); });
}

void SceneManagementService::Continue() {
  if (steps_.empty()) {
    if (requests_.empty()) return;
    const Sequence next = requests_.front();
    requests_.erase(requests_.begin());
    Begin(next);
  }
  // A step that fails is not tried again.
  const Step step = std::move(steps_.front());
  steps_.pop_front();
  if (!step()) steps_.push_front(step);
}

void SceneManagementService::LoadGameLevelScene(int sceneIndex) {
  steps_.push_back([this, sceneIndex] {
    if (!canStartLoading_) return false;
    loadingProgress_.Set(0);
    try {
      loader_.BeginLevel(sceneIndex);
    } catch (...) {
      steps_.clear();  // there is nothing to continue or to show: the loading screen stays, and another request begins anew
      throw;
    }
    return true;
  });
  steps_.push_back([this] {
    loadingProgress_.Set(loader_.ContinueLevel());
    return loadingProgress_.Value() >= 1;
  });
}

// It stays until everything asked for before has been done: the player never sees half a city.
void SceneManagementService::UnloadLoadingScreen() {
  steps_.push_back([this] { return loader_.FadeOutLoadingScreen(); });
  steps_.push_back([this] {
    loader_.Unload(SceneIndex::LoadingScreen);
    return true;
  });
}

}  // namespace app

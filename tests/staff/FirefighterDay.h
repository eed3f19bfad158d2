// A firefighter's day on paper: a whole tree, and a person who only notes what it asks for.
#pragma once

#include <fmt/format.h>

#include <string>
#include <vector>

#include "foundation/Fakes.h"
#include "foundation/FrameScheduler.h"
#include "staff/Types.h"
#include "staff/tree/ActionNodes.h"
#include "staff/tree/BehaviourTreeModel.h"
#include "staff/tree/BehaviourTreeTicker.h"
#include "staff/tree/StructuralNodes.h"

namespace staff {

struct TreeTime {
  foundation::FakeFrames Frames;
  foundation::Scheduler Scheduler{Frames.Clock, Frames.Time, Frames.Logger, Frames.Owner};
  BehaviourTreeTicker Ticker{Scheduler, Frames.Time};
};

class FirefighterOnPaper final : public IActorBlackboard {
 public:
  using Activity = EmergencyStaffActivity;
  using State = EmergencyStaffState;

  FirefighterOnPaper(TreeTime& time, Activity savedActivity) : time_(time), activity_(savedActivity) { Tree.Start(); }
  ~FirefighterOnPaper() override { owner_.Dispose(); }

  void Reset() override { searchingActivity_ = true; }

  std::string Notes;  // since somebody last took them
  foundation::ReactiveProperty<State> CurrentState{State::Idling};
  foundation::Subject<> Done;  // whatever the person is waiting for

 private:
  BehaviourTree Day() {
    return RepeatUntil{
        Never(),
        SequenceIf{
            IsInActivity(Activity::Idle),
            SetActivity(Activity::Idle),
            SetSpeed(0),
            SetIntention("waiting area"),
            RepeatUntil{
                OnExitState(State::Idling),
                Note("choose a place"),
                GoTo("place"),
                Wait(time_.Scheduler, std::chrono::seconds(3)),
            },
        },
        SetSpeed(1),
        SequenceIf{
            IsInActivity(Activity::Equip),
            QueueAndInteract("locker", Activity::Equip),
            Note("gear on"),
        },
        SequenceIf{
            IsInActivity(Activity::Garage),
            SetIntention("garage"),
            SetActivity(Activity::Garage),
            WaitFor("queue of the garage"),
            Note("join the truck"),
            GoTo("truck"),
            Note("hide"),
            EnterState(State::Deployed),
        },
        OnExitState(State::Deployed),
        SetSpeed(1),
        Note("show"),
        SequenceIf{
            IsInActivity(Activity::Unequip),
            QueueAndInteract("locker", Activity::Unequip),
            Note("gear off"),
        },
        SequenceIf{
            IsInActivity(Activity::Cooldown),
            CooldownRoom(),
        },
        EnterState(State::Idling),
    };
  }

  Sequence QueueAndInteract(const std::string& place, Activity activity) {
    return Sequence{
        SetIntention(place),
        SetActivity(activity),
        WaitFor("queue of the " + place),
        Note("occupy the " + place),  // in the same call, or the next in the queue would take it
        GoTo(place),
        WaitFor(place),
        Note("release the " + place),
    };
  }

  Sequence CooldownRoom() {
    return Sequence{
        Do{[this] { room_ = room_ == "kitchen" ? "bathroom" : "kitchen"; }},
        SequenceIf{
            Do{[this] { return room_ == "kitchen"; }},
            QueueAndInteract("kitchen", Activity::Cooldown),
        },
        SequenceIf{
            Do{[this] { return room_ == "bathroom"; }},
            QueueAndInteract("bathroom", Activity::Cooldown),
        },
    };
  }

  // Who comes out of a savegame goes on with what they were at, then with everything that follows.
  Do IsInActivity(Activity activity) {
    return Do{[this, activity] {
      if (searchingActivity_ && activity_ != activity) return false;
      searchingActivity_ = false;
      return true;
    }};
  }
  Do SetActivity(Activity activity) {
    return Do{[this, activity] { activity_ = activity; }};
  }
  Do EnterState(State state) {
    return Do{[this, state] { CurrentState.Set(state); }};
  }
  Do OnExitState(State state) {
    return Do{[this, state](NodeRun& run) {
      CurrentState.Where([state](State current) { return current != state; }).Subscribe(run, [&run] { run.Report(NodeStatus::Success); });
    }};
  }
  Do SetSpeed(int speed) { return Note(fmt::format("speed {}", speed)); }
  Do SetIntention(const std::string& place) { return Note("think of the " + place); }
  Do Note(const std::string& note) {
    return Do{[this, note] { Write(note); }};
  }
  Do WaitFor(const std::string& what) {
    return Do{[this, what](NodeRun& run) {
      Write(what + "...");
      Done.Subscribe(run, [&run] { run.Report(NodeStatus::Success); });
    }};
  }
  Do GoTo(const std::string& place) {
    return Do{[this, place](NodeRun& run) {
                walking_ = true;
                Write("go to the " + place + "...");
                Done.Subscribe(run, [this, &run] {
                  walking_ = false;
                  run.Report(NodeStatus::Success);
                });
              },
              [this] {
                if (std::exchange(walking_, false)) Write("stand still");
              }};
  }
  void Write(const std::string& note) { Notes += (Notes.empty() ? "" : ", ") + note; }

  TreeTime& time_;
  Activity activity_;
  bool searchingActivity_ = false;
  bool walking_ = false;
  std::string room_;
  foundation::Disposer owner_;

 public:
  BehaviourTreeModel Tree{*this, Day(), time_.Ticker, time_.Frames.Dispatcher, owner_};
};

}  // namespace staff

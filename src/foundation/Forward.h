// The types of this folder that other headers only refer to.
#pragma once

namespace foundation {

class Context;
template <class>
class Factory;
class IClock;
class ICountdownTimerState;
class IDispatcher;
class IDisposer;
class IEventBus;
class IFrameTimeProvider;
class ILocalizationService;
class ILogger;
template <class T>
class IObservable;
class IRandomProvider;
class IScheduler;
class IUnscaledScheduler;
template <class T>
class Observable;
template <class T>
class ReactiveCollection;
template <class Key, class Value>
class ReactiveDictionary;
template <class T>
class ReactiveProperty;
template <class T>
class Ref;
class Stat;
enum class StatModType;
struct StatModifier;
struct Unit;

}  // namespace foundation

#pragma once

#include "games/fish/brindor4/sea/fish_system.h"

namespace Brindor4 {

// A fish that an event brings. The server may raise its odds and its level on its way, and a catch may let it live.
class EventFish : public FishBase {
 public:
  using FishBase::FishBase;
  virtual void Catch() = 0;  // by a plain shot; blastData() tells of it
  virtual void Rise(int32_t /*odds*/, int32_t /*level*/, bool /*isNew*/) {}
};

// One of the timed events, which the server opens and closes while the game runs. It stands below GameEvents.
class GameEvent : public Component {
 public:
  virtual Network::EventType type() const = 0;
  virtual void open() = 0;  // also for who joins while it runs
  virtual void close() = 0;
  virtual void goesOn() {}                            // the server says once more that it is open
  virtual void blast(const Network::BlastResult&) {}  // any seat's, while it is open
  virtual std::unique_ptr<FishBase> makeFish(const FishPlan&) { return nullptr; }  // of a kind that only it brings
};

// Hands the events what concerns them. One at most is open.
class GameEvents : public Component {
 public:
  GameEvent* running() const { return m_running.get(); }
  FIELDS(m_Network, m_Fishes)

 protected:
  void onStart() override;

 private:
  void take(const Network::EventSettingPacket&);
  std::unique_ptr<FishBase> makeFish(const FishPlan&) const;

  Ref<Network::NetworkManager> m_Network;
  Ref<FishSystem> m_Fishes;
  std::vector<Ref<GameEvent>> m_events;
  Ref<GameEvent> m_running;
};

}  // namespace Brindor4

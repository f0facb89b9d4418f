#pragma once

#include <array>
#include <deque>
#include <optional>

#include "platform_slots/core/slot_game_ex.h"

namespace QEB_GAME_EX {

// What a game's reel feature derives from: an animation that the server orders with a spin. The reels wait while it
// `IsPlaying`. One that can't read its order throws, and is passed over.
class FeatureRemoteEx : public Component {
 public:
  virtual void StartFeature() { IsPlaying = true; }
  virtual bool PlayFeature(const FeatureData&, const ReelGrid& result);  // clears IsPlaying to decline
  virtual void PlayEnding() { m_Data.reset(); }
  virtual void ActionWhenStop(int /*reel*/) {}
  void Finish();

  Event<FeatureRemoteEx&> Event_Finished;
  std::optional<FeatureData> m_Data;
  bool IsPlaying = false;
  METHODS(Finish)
};

// A block's features: queues the orders by their moment, and starts each on the component that its key names.
class FeatureControllerEx : public Component {
 public:
  struct Remote {
    std::string key;
    Ref<Object> object;
    FIELDS(key, object)
  };

  void SetFeatureData(const std::vector<FeatureData>&);
  bool CheckIsFeature(FeatureType section) const { return !m_queues.at(size_t(section)).empty(); }  // is queued
  bool CheckHasPlayFeature(std::optional<FeatureType> section = {}) const;
  bool PlayFeatureProcess(FeatureType, const ReelGrid& result);  // the next one; false: nothing plays for it
  bool PlaySingleEndFeature(bool isFirstStop, int reel);
  Ref<FeatureRemoteEx> GetFeatureRemote(std::string_view key) const;

  Event<std::string, FeatureType> Event_FreatureEnter, Event_FreatureLeave;
  std::vector<Remote> m_FeatureRemoteList;
  FIELDS(m_FeatureRemoteList)

 protected:
  void onCreate() override;

 private:
  void OnFeatureFinished(FeatureRemoteEx&);

  std::array<std::deque<FeatureData>, 3> m_queues;  // by FeatureType
  std::vector<Ref<FeatureRemoteEx>> FeatureShowerList;
};

}  // namespace QEB_GAME_EX

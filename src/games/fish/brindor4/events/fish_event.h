#pragma once

#include "games/fish/brindor4/events/event_panel.h"
#include "games/fish/brindor4/events/sounds.h"
#include "games/fish/brindor4/sea/game_event.h"
#include "games/fish/brindor4/ui/award_panel.h"

namespace Brindor4 {

class FishEvent;

// The fish that an event is about. It is drawn from the side, and its event tells its story.
class Guest : public EventFish {
 public:
  Guest(const FishPlan& plan, FishSystem& sea, FishEvent& event) : EventFish(plan, sea), m_event(event) {}

  void Catch() override;
  void Rise(int32_t odds, int32_t level, bool isNew) override;
  void Leave() override;

  int32_t odds() const { return m_odds; }
  int32_t level() const { return m_level; }
  int32_t valueOfCatch() const;  // the first one that its result told besides
  void Show(Ref<Picture> picture) const { sprite().image().picture = picture; }
  void stand() { OnGet(); }       // it is caught for good, and waits until its event lets it go
  void shakeOutGifts(bool anew);  // else only once at a time
  Vec2 middle() const;            // of its hit areas
  std::vector<Vec2> Areas() const;

  SoundLoop voice;
  double quietUntil = 0;

 protected:
  void OnSpawned() override;
  void OnDespawned() override;
  void UpdateMoving(float gameTime) override;
  void ToGetting() override;
  void ToDying() override {}

 private:
  friend class FishEvent;
  Ref<FishEvent> m_event;
  int32_t m_odds = 0, m_level = 0;
  int m_gifts = 0;  // that are being shaken out
  bool m_isLeaving = false;
};

// Where it stands, for as long as it is there.
Routine Tremble(Ref<Guest>, double duration, float width);
// The win climbs from what the banner shows, by larger steps the more it is, with the sound of coins.
Routine ClimbWithCoins(Ref<BD2Plus_SoundManager>, Banner, int32_t bet, int32_t odds, int32_t shownOdds, float volume);

// An event whose fish swims about while it is open.
class FishEvent : public GameEvent {
 public:
  explicit FishEvent(FishType fish) : m_fish(fish) {}
  Network::EventType type() const override { return Network::EventOf(m_fish); }
  void open() override;
  void goesOn() override { m_Panel->Toggle(true); }
  void close() override { m_Panel->Toggle(false); }
  std::unique_ptr<FishBase> makeFish(const FishPlan&) override;

  void ShowAward(int32_t odds, int32_t level);  // for testers: of the first fish in sight
  FIELDS(m_Panel, m_Fishes, m_Network, m_User)

 protected:
  friend class Guest;
  void onStart() override;

  virtual void appears(Guest&) {}
  virtual void leaves(Guest&) {}
  virtual void swims(Guest&, float /*timeLeft*/) {}
  virtual void rises(Guest&, int32_t /*from*/) {}  // its odds or its level
  virtual bool maySink() const { return false; }   // to a lower level
  virtual void pays(Ref<Guest>, BlastData) = 0;

  // What the awards are told with.
  const SeaStage& stage() const { return m_Fishes->stage; }
  UI::AwardPanel& awards() const { return dynamic_cast<UI::AwardPanel&>(*stage().awards); }
  void play(Cue sound, const BlastData& win) const { stage().sound->PlaySFX(sound, OffsetOf(win.IsLocal)); }
  Banner title(const BlastData& win, const std::string& name) const {
    return stage().notifier->CreateBonusNotification(win.Player, name, win.IsLocal);
  }
  bool greets();                                                       // true for the first fish of each level
  void sing(Guest&, bool isHeard, Cue, float volume = 0);              // one of them at a time
  Routine rollUp(Banner, BlastData);                                   // its win
  Routine flyCoins(Banner, BlastData, Vec2 orElseFrom, int32_t most);  // from its title; then the win counts
  void settle(const Banner&, const BlastData&) const;
  static int32_t coinsOf(int32_t odds, int32_t most) { return odds < 30 ? 3 : std::min(odds / 10, most); }

  Ref<FishSystem> m_Fishes;

 private:
  const FishType m_fish;
  int32_t m_greeted = -1;  // the level's scene
  Ref<Guest> m_singer;
  Ref<EventPanel> m_Panel;
  Ref<Network::NetworkManager> m_Network;
  Ref<BD2Plus_LocalUser> m_User;
  std::map<int32_t, int32_t> m_told;  // the first value of the last result that has named a fish
};

}  // namespace Brindor4

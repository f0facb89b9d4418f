#pragma once

#include "games/fish/brindor2/weapons/special_weapon.h"

namespace BD2 {

// Strings caught fish together, from a point before the fort outwards: a bolt shoots from the last one to the next, and
// pulls it back.
class BD2_ChainLightningHnd : public Component {
 public:
  void init(Vec2 stPos, bool isMyFort);
  void showChain(FishBase&, Callback<void()> linked);  // two seconds after it has been, for the player's own
  void showChainFishDie();                             // all are collected
  void clear();

  FIELDS(m_goLightning, m_marker, m_txtNum, m_Sound, m_Camera)

 protected:
  void onDisable() override { clear(); }

 private:
  struct moveFish {
    Ref<FishBase> fish;
    float lightningR = 0;
  };
  Routine link(moveFish, Callback<void()> linked);
  void draw(Vec2 from, Vec2 marker);
  bool touches(const moveFish&, Vec2 at) const;
  void join(const moveFish&);

  Ref<Object> m_goLightning, m_marker;
  Ref<Label> m_txtNum;
  Ref<BD2Plus_SoundManager> m_Sound;
  Ref<BD2Plus_CameraManager> m_Camera;
  Vec2 m_v3FirstStPos;
  std::vector<moveFish> m_vecChainFish;
  moveFish m_moveFish;  // of the link that is being made
  Run m_linking;
  bool m_bIsMyFort = false;
};

// The chain lightning. The server picks the next fish, until it has had enough.
class BD2_ChainCtrl : public SpecialWeapon {
 public:
  BD2_ChainCtrl();

 protected:
  bool isCarriedBy(Kind kind) const override { return kKinds[kind] == Rank::Small; }
  void begin(Info&) override;
  void goOn(const Info&, const std::vector<FishBase*>& caught) override;
  void lastStage(const Info&, const BlastResultInfo&) override;
  bool locksUntilPaid() const override { return true; }
  float timeOnShow() const override { return 5; }
  void close(const Info&) override;
  void report(const Info& info, int32_t betType) const override {
    forts().addStatistics(m_Type, betType, info.bet, info.win);
  }

 private:
  void sendChainBlastReq(int32_t code);
  void recycle(int32_t player);

  std::array<Ref<BD2_ChainLightningHnd>, MAX_PLAYERS> m_chains;
};

}  // namespace BD2

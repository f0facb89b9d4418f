#pragma once

#include "games/arcade/common/lamp_ring/panel/bonus_num_hnd.h"
#include "games/arcade/common/lamp_ring/stage.h"
#include "games/arcade/plovett/special_award.h"

// The jackpot's number, which rolls during every draw.
class Pvt_BonusNumHnd : public lamp_ring::BonusNumHnd {
 public:
  void init();  // any number

 protected:
  int64_t next(int64_t shown, int32_t bonusCredits) const override;
};

// The dial with all that it shows. It comes forward for the draw, and fades away behind the bet panel.
class Pvt_Stage : public lamp_ring::Stage {
 public:
  Ref<Panel> m_playLightPanel;
  Ref<Pvt_MerryLightHnd> ring;
  Ref<Pvt_AwardNorHnd> m_norHnd;
  Ref<Pvt_AwardNorShowEffect> AwardNorShowEffect;
  Ref<Pvt_AwardSpeShowEffect> AwardSpeShowEffect;
  Ref<Pvt_BonusNumHnd> BonusNumHnd;

  void drawBegins() { show(kAboveTheBar, 1); }
  void roomJoined() override { showWait(); }
  void showWait() override;
  void openBetting(const lamp_ring::HistoryItem& lastRound) override;
  void lightAll(const lamp_ring::HistoryItem& lastRound) override;
  void resultBegins() override;
  void winIsTaken() override;
  void resultEnds() override { m_norHnd->clear(); }
  FIELDS(m_playLightPanel, ring, m_norHnd, AwardNorShowEffect, AwardSpeShowEffect, BonusNumHnd)

 protected:
  void onStart() override { showWait(); }

 private:
  static constexpr int kBehindTheBets = 2, kAboveTheBar = 6;
  void show(int depth, float alpha);
  void SetToBegin();
};

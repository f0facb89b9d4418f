#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/rules/face.h"
#include "games/slots/yarnock/rules/reel_face.h"

class YrnK_CameraShake;
class YrnK_ShowResult;

// One row's wild bar: a staff shoots in over the cells, its word lights up letter by letter, then the monkey climbs on.
class YrnK_WildCtrl : public Component {
 public:
  Ref<Object> m_goBar;  // as wide as the bar; all below it follows
  Ref<Object> m_goStaff, m_goWild;
  std::vector<Ref<Object>> m_vecLetter;
  float m_fCellWide = 150;

  void SetWild(const yarnock::WildBar&);
  void WildInit();

  FIELDS(m_goBar, m_goStaff, m_goWild, m_vecLetter, m_fCellWide)

 protected:
  void onStart() override { WildInit(); }

 private:
  Routine show(float wide, bool isFromLeft);
};

// Turns two wilds of a row into a bar over all that lies between them.
class YrnK_WildMgr : public Component {
 public:
  std::vector<Ref<YrnK_WildCtrl>> m_vecWildCtrl;  // by row
  std::vector<Ref<Object>> m_vecSmoke;            // two for each row
  Ref<YrnK_ShowResult> ShowResult;
  Ref<YrnK_CameraShake> CameraShake;
  Ref<GameSoundMgr> SndMgr;

  Routine show(slot::Face landed);  // ends at once if there is none
  void WildInit();

  FIELDS(m_vecWildCtrl, m_vecSmoke, ShowResult, CameraShake, SndMgr)
};

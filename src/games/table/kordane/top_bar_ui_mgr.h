#pragma once

#include "games/table/common/panels/auto_rebet.h"
#include "games/table/common/panels/sliding_pages.h"
#include "games/table/kordane/rules/protocol.h"

// The game's own buttons in the top bar, and the information pages with the room's limits.
class Kordane_TopBarUIMgr : public Component {
 public:
  Ref<table::AutoRebet> autoRebet;
  Ref<Toggle> m_btnSocial;
  Ref<table::SlidingPages> infoPages;
  std::vector<Ref<Label>> minBets, maxBets, totalBets;
  Ref<Sound> _TopBarClickOpen, _InfoClickBack;

  void init(const table::ThemeInfo&);
  void onInfoClick();

  FIELDS(autoRebet, m_btnSocial, infoPages, sized(minBets, 4), sized(maxBets, 4), sized(totalBets, 2), _TopBarClickOpen,
         _InfoClickBack)
  METHODS(onInfoClick)
};

#pragma once

#include "engine/assets/asset.h"
#include "framework/game/core/singleton.h"

// The fourth fish shooter's running event.
struct BRD4_LobbyEventData : pX_Singleton<BRD4_LobbyEventData> {
  int32_t m_iListedType = -1;                             // as the version list names it
  int32_t m_iEventType = -1;                              // the same, until the game's own windows show another
  std::array<int32_t, 3> m_arrPuzzleImageID{-1, -1, -1};  // by the puzzle's item type
};

// The names of the puzzle pictures, by their ids.
struct PuzzleNameConfig : DataAsset {
  std::vector<std::string> _arrImageConfigName;
  FIELDS(_arrImageConfigName)
};

// How an event's title is dressed. Its colours count as opaque.
struct NewEventSet {
  std::string m_strEvent;
  Color m_colorLabelBG_Top, m_colorLabelBG_Bot, m_colorLabelText_Top, m_colorLabelText_Bot;
  Color m_colorRecordRow_Top, m_colorRecordRow_Bot;  // for the game's own windows
  bool m_bShadow = false;
  Color m_colorShadow;
  int32_t m_iShadowDstX = 0, m_iShadowDstY = 0;
  bool m_bOldVersion = false;  // no title, but two tabs
  FIELDS(m_strEvent, m_colorLabelBG_Top, m_colorLabelBG_Bot, m_colorLabelText_Top, m_colorLabelText_Bot,
         m_colorRecordRow_Top, m_colorRecordRow_Bot, m_bShadow, m_colorShadow, m_iShadowDstX, m_iShadowDstY,
         m_bOldVersion)
};

// The title of an event's window.
class Event_BRD4LabelCtrl : public Component {
 public:
  void setLabel(const NewEventSet&);

  Ref<Label> m_txt, m_shadow;
  Ref<Image> m_bgBottom, m_bgTop;  // the second lies on the first and fades downwards
  FIELDS(m_txt, m_shadow, m_bgBottom, m_bgTop)
};

#pragma once

#include "games/slots/common/column/msg_mgr.h"

// The panel of the golden symbols. In a room with a shared jackpot it is docked, and opens over a dark backdrop while
// the player changes the level; in any other it stands open where the scene has it.
class EggBowlActiveMgr : public Component {
 public:
  struct Form {
    Vec3 at, scale{1, 1, 1};
    Vec2 size;  // of the background
    FIELDS(at, scale, size)
  };
  Ref<SlidingMsgMgr> m_MsgMgr;
  Ref<Object> m_rtActiveObjRoot, m_tfActiveObjCntr, m_rtActiveObjBG;
  Ref<Object> m_goActicesymbolPic;  // only while it is open
  std::vector<Form> m_vecForm;      // docked, open
  Ref<Object> m_trmUndocked;        // its parent in a room where it stays open
  Ref<Image> m_imgBlackBG;          // also that of a high win

  void ActiveInit(bool docks);
  void ShowActRoot(bool bShow);
  void ShowBlackBG(bool show);
  void clearBlackBG();  // unless it is the panel's

  FIELDS(m_MsgMgr, m_rtActiveObjRoot, m_tfActiveObjCntr, m_rtActiveObjBG, m_goActicesymbolPic, sized(m_vecForm, 2),
         m_trmUndocked, m_imgBlackBG)

 private:
  void SyncActiveY(float posY);
  bool m_docks = false, m_bActRootIsShow = false;
  Vec3 m_v3ActiveCtnrPos;
  Tween m_resize;
};

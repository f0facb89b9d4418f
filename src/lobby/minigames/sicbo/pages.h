#pragma once

#include <deque>

#include "engine/engine.h"
#include "lobby/minigames/sicbo_common/protocol.h"

// Gives the window's fixed labels their words from the common string table. One that it lacks stays as it is laid out.
class MGSicbo_StrTableMgr : public Component {
 public:
  struct TxtAndStrID {
    Ref<Label> m_txt;
    uint32_t m_uiStrID = 0;
    FIELDS(m_txt, m_uiStrID)
  };
  void setText();
  std::vector<TxtAndStrID> m_vec_strTable;
  FIELDS(m_vec_strTable)
};

// The players' talk. What this one writes shows when the service has passed it on.
class ChatMsgMgr : public Component {
 public:
  void newSystemMsg(const std::string& words) { newMsg("<color=#B088FF>" + words + "</color> "); }
  void newPlayerMsg(const sicbo::chatBroadcast&);
  void sendMsg();
  void clearMsg();

  Ref<Object> m_Message;  // the template
  Ref<ScrollView> m_scroll;
  Ref<TextField> m_inputMsg;
  FIELDS(m_Message, m_scroll, m_inputMsg)
  METHODS(sendMsg)

 protected:
  void onEnable() override { layOut(); }

 private:
  void newMsg(const std::string& marked);
  void layOut();
  std::deque<Ref<Object>> m_vec_chatMsgCtrl;
  bool m_showBG = false;
};

// The five who have won most, and the player's own score.
class MGSicbo_RankCtrl : public Component {
 public:
  void updateRank();
  std::vector<Ref<Object>> m_rows;
  Ref<Object> m_Own;
  FIELDS(m_rows, m_Own)
};

// The rules, read from the application's files whenever their page opens.
class MGSicbo_InfoCtrl : public Component {
 public:
  Ref<Label> m_txtContent;
  Ref<ScrollView> m_scroll;
  FIELDS(m_txtContent, m_scroll)

 protected:
  void onEnable() override;
};

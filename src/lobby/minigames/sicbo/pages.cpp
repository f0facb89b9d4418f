/*
 * Fills the window's side pages: fixed texts, chat, ranking and rules. Chat lines and rankings
 * arrive through events that MGSicbo_Main connects, while the rules are read from the package
 * whenever their page is enabled. The chat owns its line objects and keeps them in order of
 * arrival, which layOut() relies on to stack them.
 */
#include "lobby/minigames/sicbo/pages.h"

#include "app/config/common_string_table.h"
#include "app/config/string_table.h"
#include "engine/service/xml.h"
#include "lobby/minigames/parts.h"
#include "lobby/minigames/sicbo/game_data.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(MGSicbo_StrTableMgr)
REGISTER_COMPONENT(ChatMsgMgr)
REGISTER_COMPONENT(MGSicbo_RankCtrl)
REGISTER_COMPONENT(MGSicbo_InfoCtrl)

void MGSicbo_StrTableMgr::setText() {
  // A code without a text yields words that begin with "Undefined"; the label then keeps what it
  // has.
  for (const auto& [label, code] : m_vec_strTable)
    if (const std::string words = plexaslib::CommonStringTable::GetMsg(code); !words.starts_with("Undefined"))
      label->text = words;
}

void ChatMsgMgr::newPlayerMsg(const sicbo::chatBroadcast& said) {
  static constexpr const char* kColours[] = {"FF44AA", "FF3333", "FF7744", "FFAA33", "FFCC22", "FFFF33", "CCFF33",
                                             "99FF33", "33FF33", "33FFAA", "33FFDD", "33FFFF", "33CCFF", "5599FF"};
  // The colour comes from the name alone, so a player keeps it from line to line. The name "A"
  // gives 65, and 65 % 14 picks entry 9. Unsigned arithmetic lets long names wrap without harm.
  uint32_t hash = 0;
  for (const char letter : said.player) hash = hash * 31 + uint8_t(letter);
  const auto plain = [](const std::string& words) { return text::replaced(words, "<", "‹"); };  // no tags of strangers
  newMsg(text::format("<color=#{0}>[{1}]</color> {2}",
                      {kColours[hash % std::size(kColours)], plain(said.player), plain(said.msg)}));
}

void ChatMsgMgr::newMsg(const std::string& marked) {
  constexpr size_t m_iMsgMax = 100;
  // The oldest line makes room before the new one is added, so there are at most 100.
  if (m_vec_chatMsgCtrl.size() == m_iMsgMax) {
    m_vec_chatMsgCtrl.front()->destroyNow();
    m_vec_chatMsgCtrl.pop_front();
  }
  Object& item = *m_vec_chatMsgCtrl.emplace_back(m_Message->clone(m_scroll->content));
  item.setActive(true);
  item.first<Label>()->text = marked;
  // The background alternates by its own flag and not by position, so the stripes stay put when
  // the oldest line goes.
  item.get<Image>()->setEnabled(std::exchange(m_showBG, !m_showBG));
  if (object().active()) layOut();
}

void ChatMsgMgr::layOut() {
  constexpr float kMargin = 30;
  float height = 0;
  for (const Ref<Object>& item : m_vec_chatMsgCtrl) {
    item->setSize({item->size().x, item->first<Label>()->height() + kMargin});
    // Lines are stacked downwards: labels 20 and 50 high make items of 50 and 80, the second
    // placed at -50, in a content 130 high.
    item->setAnchored({0, -height});
    height += item->size().y;
  }
  m_scroll->content->setSize({m_scroll->content->size().x, height});
  m_scroll->place = {0, 0};
}

void ChatMsgMgr::sendMsg() {
  // The field is emptied as its text is sent. Nothing is added to the chat here; players' lines
  // come in through newPlayerMsg().
  if (!m_inputMsg->text.empty()) MGSicbo_GameData::Send_Msg(std::exchange(m_inputMsg->text, ""));
}

void ChatMsgMgr::clearMsg() {
  for (const Ref<Object>& item : std::exchange(m_vec_chatMsgCtrl, {})) item->destroyNow();
}

void MGSicbo_RankCtrl::updateRank() {
  MGSicbo_GameData& data = MGSicbo_GameData::Instance();
  const auto show = [](const Object& row, const std::string& name, const std::string& score) {
    MiniGame::labelAt(row, "Name").text = name;
    MiniGame::labelAt(row, "Score").text = score;
  };
  // Adds the round's win on each call, so calling this merely to redraw would count the win twice.
  data.m_longPlayerWinScore += data.m_iTotalWin;
  const auto& names = data.ranking.m_vec_strRankUserName;
  const auto& scores = data.ranking.m_vec_strRankWinScore;
  for (size_t i = 0; i < m_rows.size(); ++i) {
    // The told count and the two lists may differ in length. With a count of 10 but 8 names, the
    // last two of ten rows show dashes.
    const bool isRanked = int(i) < data.ranking.m_iRankNum && i < names.size() && i < scores.size();
    show(*m_rows[i], isRanked ? names[i] : "--", isRanked ? scores[i] : "--");
  }
  const auto& user = ClientNetwork::Instance().m_userClient;
  show(*m_Own, user ? user->userName() : "", text::number(data.m_longPlayerWinScore));
}

void MGSicbo_InfoCtrl::onEnable() {
  try {
    // If the file can't be parsed or has no such element, the label keeps its former text.
    if (const Xml info = Xml::parse(plexaslib::packagedText("Message/MGSicbo_Info.xml")).find("/GameConfig/Info"))
      m_txtContent->text = info.text();
  } catch (const Error& e) {
    log::write(log::Warning, std::string("The rules of mini sic bo can't be read: ") + e.what());
  }
  // Sized after the text is set, because the height follows from it.
  m_txtContent->object().setSize({m_txtContent->object().size().x, m_txtContent->height()});
  m_scroll->place = {0, 1};
}

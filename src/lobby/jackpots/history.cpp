#include "lobby/jackpots/history.h"

#include <map>

#include "app/config/game_config.h"
#include "lobby/bars/lobby_top_bar.h"
#include "lobby/menu/lobby_frame.h"
#include "lobby/pages/page_parts.h"
#include "lobby/pages/web.h"

REGISTER_COMPONENT(ReadFortuneJP_Control)
REGISTER_COMPONENT(ReadMegaJP_Control)
REGISTER_COMPONENT(JackpotHistoryEntry)

using plexaslib::GameConfig_PX;

static std::string maskedName(const std::string& name) {
  const int length = text::units(name);
  if (length < 3) return name;
  return text::part(name, 0, 1) + std::string(size_t(length - 2), 'x') + text::part(name, length - 1);
}

void JackpotHistory::Loading_Record() {
  DeleteClone();
  ShowPage->setActive(true);
  Change_Group(0);
  Loading->setActive(true);
  start(API_Connect());
}

void JackpotHistory::DeleteClone() {
  stopAll();
  m_records.clear();
  Loading->setActive(false);
  m_empty->setActive(false);
  for (const Ref<ScrollView>& group : Group) destroyChildren(*group->content);
}

void JackpotHistory::Change_Group(int32_t group) {
  const bool isOther = std::exchange(now_group, size_t(group)) != size_t(group);
  for (size_t i = 0; i < Group.size(); ++i) {
    Group[i]->object().setActive(i == now_group);
    m_imgSelectGroup.at(i)->setActive(i == now_group);
  }
  m_empty->setActive(!m_records.empty() && Group.at(now_group)->content->children().empty());
  if (isOther) tween::moveAnchored(Group[now_group]->content, {}, 0.5f);
}

std::vector<JackpotHistory::Record> JackpotHistory::read(const Json& reply) {
  constexpr int kMost = 20, kUpToMinutes = 16;
  if (!reply.has("Code") || reply["Code"].whole() != 0)
    throw Error("Code : " + reply["Code"].text() + ", Message : " + reply["Message"].text());
  const Json list = reply["Data"]["list"];
  std::vector<Record> records;
  for (int i = 0; i < std::min(list.count(), kMost); ++i) {
    const Json one = list.at(i);
    records.push_back({one["JPValue"].text(), maskedName(one["UserName"].text()),
                       text::replaced(one["CreateTime"].text(), "T", " ").substr(0, kUpToMinutes),
                       int32_t(one["ThemeID"].whole() / 10000)});
  }
  return records;
}

Routine JackpotHistory::API_Connect() {
  std::vector<Http> requests;
  for (int32_t pool = 0; pool < int32_t(Group.size()); ++pool)
    requests.push_back(postForm(address(), {{"JPType", text::number(firstType() + pool)}}, {}, 20));
  std::vector<std::vector<Record>> records;
  for (const Http& request : requests) {
    co_await request;
    try {
      records.push_back(read(jsonOf(request)));
    } catch (const std::exception& e) {
      log::write(log::Warning, std::string("The jackpots' winners can't be read: ") + e.what());
      Loading->setActive(false);
      ShowPage->setActive(false);
      co_return;
    }
  }
  m_records = std::move(records);
  for (size_t pool = 0; pool < Group.size(); ++pool) build(pool);
  Change_Group(0);
  Loading->setActive(false);
}

void JackpotHistory::build(size_t pool) {
  constexpr Vec2 kRow{823, 107};
  ScrollView& view = *Group[Group.size() - 1 - pool];
  std::map<int32_t, std::vector<Ref<Image>>> icons;  // by game
  float top = 0;
  for (Record& record : m_records[pool]) {
    Object& row = addRow(*m_row, *view.content);
    row.setAnchored({0, std::exchange(top, top - kRow.y)});
    row.find("Badges")->children().at(size_t(firstType()) + pool)->setActive(true);
    icons[record.gameID].push_back(row.find("Icon")->get<Image>());
    record.amount = row.find("Amount")->get<Label>();
    record.amount->text = shownAmount(record.JPValue);
    row.find("Winner")->get<Label>()->text = record.UserName;
    row.find("Time")->get<Label>()->text = record.CreateTime;
  }
  view.content->setSize({kRow.x, -top});
  view.content->setAnchored({});
  for (const auto& [gameID, images] : icons) start(showIcon(gameID, images));
}

Routine JackpotHistory::showIcon(int32_t gameID, std::vector<Ref<Image>> images) {
  const std::string file = text::number(gameID) + ".png";
  Ref<Picture> icon;
  co_await loadPicture({GameConfig_PX::GetJPImg() + "JPHistory_Icon/Game_" + file, iconFolder(), file}, &icon);
  for (const Ref<Image>& image : images) {
    image->picture = icon;
    image->object().setActive(bool(icon));
  }
}

std::string ReadFortuneJP_Control::address() const { return GameConfig_PX::GetReadJPUrl(); }

void ReadFortuneJP_Control::onStart() {
  Lobby2_JPMenuMethod::loadsRecords.add({this, &ReadFortuneJP_Control::Loading_Record});
  Lobby2_JPMenuMethod::dropsRecords.add({this, &ReadFortuneJP_Control::DeleteClone});
}

std::string ReadMegaJP_Control::address() const { return GameConfig_PX::GetAPIUrl() + "ReadMegaJP"; }

std::string ReadMegaJP_Control::worth(const std::string& received, double ratio) {
  double amount = 0;
  if (!text::parse(received, amount)) return received;
  return Lobby_TopBar::m_bMoneyMode ? text::number(amount * ratio, "N2") : text::number(amount, "N0");
}

void ReadMegaJP_Control::ChangeJpRecordNum() {
  for (const std::vector<Record>& pool : m_records)
    for (const Record& record : pool) record.amount->text = worth(record.JPValue, GameConfig_PX::GetRatio());
}

void JackpotHistoryEntry::onCreate() { Lobby_TopBar::started.add({this, &JackpotHistoryEntry::onTopBar}); }
void JackpotHistoryEntry::onTopBar() {
  Lobby_TopBar& bar = *Lobby_TopBar::Instance();
  bar.m_actMoneyModeCB.add({m_mega.get(), &ReadMegaJP_Control::ChangeJpRecordNum});
  if (bar.m_JPRecordBtn && !GameConfig_PX::GetReadJPUrl().empty())
    bar.m_JPRecordBtn->click.set({Lobby2_JPMenuMethod::Instance().get(), &Lobby2_JPMenuMethod::Page_Open});
}

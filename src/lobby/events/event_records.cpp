#include "lobby/events/event_records.h"

#include "app/config/game_config.h"
#include "entry/download/lobby_ab_loader.h"
#include "lobby/events/event_data.h"
#include "lobby/merchant/merchant_call.h"
#include "lobby/pages/page_parts.h"
#include "lobby/pages/web.h"

REGISTER_COMPONENT(Event_BRD3RecordObj)
REGISTER_COMPONENT(Event_BRD4RecordObj)
REGISTER_COMPONENT(Event_BRD3RecordRood)
REGISTER_COMPONENT(Event_BRD4RecordRood)

using plexaslib::GameConfig_PX;

namespace {

constexpr float kRowHeight = 80;
constexpr size_t kPrizeSlots[] = {0, 2, 1};  // by item type

template <class Record>
Routine fetchRecords(std::string url, FormFields form, std::string merchant, const char* failure,
                     std::vector<Record>* into) {
  const Http request =
      postForm(url, form, {{"sign", merchantSign({form.begin(), form.end()})}, {"merchantName", merchant}});
  co_await request;
  try {
    const Json reply = jsonOf(request);
    if (reply["Code"].text() != "0")
      throw Error("Code : " + reply["Code"].text() + ", Message : " + reply["Message"].text());
    std::vector<Record> records(size_t(reply["Data"].count()));
    for (size_t i = 0; i < records.size(); ++i) reply["Data"].at(int(i)).fill(records[i]);
    if (!records.empty()) *into = std::move(records);
  } catch (const std::exception& e) {
    log::write(log::Warning, text::format("{0}: {1}", {failure, url.empty() ? "url empty" : e.what()}));
  }
}

}  // namespace

Routine Event_BRD3GetRecord::GetBRD3EventRecord() {
  const std::string logo = "VizaRorureri";
  return fetchRecords(m_sUrl, {{"Logo", logo}, {"PromoteRoundNumber", text::number(m_iPromoteRoundNumber)}}, logo,
                      "Can't get BRD3EventRecord", &m_vecBRD3EventRecord);
}

std::string Event_BRD3GetRecord::GetImageSite(const std::string& folder, const std::string& file) {
  return GameConfig_PX::GetPXGlobalPopupPicURL() + folder + "/" + file + breaksCaches();
}

Routine Event_BRD4GetRecord::GetEventRecord() {
  return fetchRecords(GameConfig_PX::GetAPIUrl() + "fishegg", {{"EventID", text::number(m_iPromoteRoundNumber)}},
                      GameConfig_PX::GetAPImerchantName(), "Can't get BRD4EventRecord", &m_vecBRD4EventRecord);
}

void Event_BRD3RecordObj::SetInfo(const std::string& time, const std::string& player, const std::string& win) {
  m_txtTime->text = time;
  m_txtPlayer->text = player;
  m_txtWin->text = win;
  m_txtWin->color = text::units(win) < 8 ? Color{} : Color{1, 0.92f, 0.016f};
}

void Event_BRD4RecordObj::ChangeImage(int32_t itemType, Ref<Picture> picture) {
  if (size_t(itemType) < std::size(kPrizeSlots)) m_sprPrize.at(kPrizeSlots[itemType]) = picture;
}

void Event_BRD4RecordObj::SetInfo(const std::string& time, const std::string& player, const std::string& prize,
                                  const std::string& win) {
  m_txtTime->text = time;
  m_txtPlayer->text = player;
  m_txtWin->text = win;
  m_imgBG->color = prize == "2" ? Color{1, 0x88 / 255.f, 0x88 / 255.f} : Color{1, 1, 1, 0.15f};
  int64_t type = -1;
  if (!text::parse(prize, type) || size_t(type) >= std::size(kPrizeSlots) || !m_sprPrize.at(kPrizeSlots[type])) return;
  m_imgPrize->picture = m_sprPrize[kPrizeSlots[type]];
  m_imgPrize->setEnabled(true);
}

void EventRecordList::showLoading(bool is) {
  m_goLoading->setActive(is);
  m_goRecordListUI->setActive(!is);
}

void EventRecordList::clearRows(size_t places) {
  destroyChildren(*m_rtRecordContent);
  m_rtRecordContent->setSize({m_rtRecordContent->size().x, kRowHeight * float(places)});
  m_rtRecordContent->setAnchored({});
  m_goNoWinTxt->setActive(places == 0);
}

Object& EventRecordList::rowAt(size_t place) {
  Object& row = addRow(*m_goRecordObjOri, *m_rtRecordContent);
  row.setAnchored({0, -kRowHeight / 2 - kRowHeight * float(place)});
  return row;
}

void Event_BRD3RecordRood::GetRecord() {
  stopAll();
  start(fill());
}

Routine Event_BRD3RecordRood::fill() {
  showLoading(true);
  co_await Event_BRD3GetRecord::Instance().GetBRD3EventRecord();
  const auto& records = Event_BRD3GetRecord::Instance().m_vecBRD3EventRecord;
  clearRows(records.size());
  for (size_t i = 0; i < records.size(); ++i)
    if (const auto& [name, value, time] = records[i]; !name.empty() && !value.empty() && !time.empty())
      rowAt(i).get<Event_BRD3RecordObj>()->SetInfo(time, name, value);
  for (const Ref<Object>& line : m_lines) line->setActive(!records.empty());
  showLoading(false);
}

void Event_BRD4RecordRood::Toggle(bool isOpen) {
  stopAll();
  m_goRecordListUI->setActive(false);
  m_goLoading->setActive(false);
  if (isOpen) start(GetRecord());
}

void Event_BRD4RecordRood::loadPrizePictures() {
  const auto onNames = [this](Ref<PuzzleNameConfig> names) {
    const auto& ids = BRD4_LobbyEventData::Instance().m_arrPuzzleImageID;
    for (int32_t type = 0; names && type < int32_t(ids.size()); ++type)
      if (const size_t id = size_t(ids[size_t(type)]); id < names->_arrImageConfigName.size())
        LobbyABLoader::Instance()->loadBRD4EventPuzzleImage(type, names->_arrImageConfigName[id],
                                                            {this, [this, type](Ref<Picture> picture) {
          if (picture) m_goRecordObjOri->get<Event_BRD4RecordObj>()->ChangeImage(type, picture);
        }});
  };
  if (const auto loader = LobbyABLoader::Instance()) loader->loadBRD4EventPuzzleName<PuzzleNameConfig>({this, onNames});
}

Routine Event_BRD4RecordRood::GetRecord() {
  showLoading(true);
  if (!std::exchange(m_bSetImage, true)) loadPrizePictures();
  co_await Event_BRD4GetRecord::Instance().GetEventRecord();
  co_await seconds(0.1);  // the prizes' pictures take some frames
  auto records = Event_BRD4GetRecord::Instance().m_vecBRD4EventRecord;
  std::erase_if(records,
                [](const auto& r) { return r.CreateTime.empty() || r.PlayerAccount.empty() || r.Amonut == -1; });
  clearRows(records.size());
  for (size_t i = 0; i < records.size(); ++i) {
    const auto& [account, time, prize, amount] = records[i];
    rowAt(i).get<Event_BRD4RecordObj>()->SetInfo(time, account, text::number(prize), text::number(amount));
  }
  showLoading(false);
}

#include "lobby/lottery/first/th_panel.h"

#include <algorithm>

#include "app/config/game_config.h"
#include "app/download/local_texture_file_io.h"
#include "engine/service/store.h"
#include "engine/service/xml.h"
#include "lobby/lottery/first/th_control.h"
#include "lobby/lottery/first/th_icon.h"

REGISTER_COMPONENT(THLottery_UIChange)

using plexaslib::GameConfig_PX;

namespace {

// Marks are kept as "101,True:102,True:".
void readMarks(std::string_view setting, std::set<std::string>& marks) {
  const std::vector<std::string> pieces = text::split(settings::get(setting), ":");
  for (size_t i = 0; i + 1 < pieces.size(); ++i)
    if (const size_t comma = pieces[i].find(','); comma != std::string::npos) marks.insert(pieces[i].substr(0, comma));
}

void writeMarks(std::string_view setting, const std::set<std::string>& marks) {
  std::string all;
  for (const std::string& key : marks) all += key + ",True:";
  settings::set(setting, all);
}

std::string announcementIn(const std::string& versionList) try {
  return Xml::parse(versionList).find("//PXGameConfig/LotteryAnnounce").text();
} catch (const std::exception& e) {
  log::write(log::Warning, std::string("Load RAVizorIvozizEdodera3.xml is fail!!!!!: ") + e.what());
  return "";
}

bool isMainDrawEarning() { return THLottery_Data::Instance().state(true) == THLottery_LotteryInfo::Earning; }

}  // namespace

void THLottery_UIChange::onStart() {
  for (const bool isMain : {true, false}) page(isMain).Init({this, &THLottery_UIChange::GetPrizeBtnClick});
  THLottery_Control& control = THLottery_Control::Instance();
  control.SendLotteryInfoReq();
  control.m_cbUpdateActivityRemainTimeToGameAck.add({this, [this](double secs) { _DailyRemain_time = secs; }});
}

void THLottery_UIChange::OpenLotteryUI(int32_t page_label) {
  if (THLottery_Data::Instance().m_bIconUnShownTmp) markSeen();
  m_Announce_img->setEnabled(false);
  fetchDraws(THLottery_Control::Instance());
  AudioMgr->Play(LotteryAudioMgr::openUI);
  Lottery_MainUI->setActive(true);
  start(arrange(page_label));
}

void THLottery_UIChange::CloseLotteryUI() {
  if (Lottery_MainUI->activeSelf()) LotteryAudioMgr::click();
  Lottery_MainUI->setActive(false);
  stopFetchingDraws();
}

void THLottery_UIChange::onLateDraws() {
  if (m_TicketPage->activeSelf()) UpdateTicket(m_MainDrawPage->object().activeSelf());
}

Routine THLottery_UIChange::arrange(int32_t page_label) {
  co_await frame();
  readMarks("LotteryShown", m_ReadShownDic);
  THLottery_Data& data = THLottery_Data::Instance();
  if (data.info(true) || data.info(false)) {
    m_MainDrawBtn->object().setActive(data.info(true));
    m_LastDrawBtn->object().setActive(data.info(false));
    const bool lastPays = data.state(false) == THLottery_LotteryInfo::Taking && data.tickets(false).UntakeNum > 0;
    showDraw(data.info(true) && !lastPays);
  }
  m_announcing.stop();
  m_announcing = start(GetAnnounceImage());
  showTab(page_label);
}

void THLottery_UIChange::showTab(int32_t page_label) {
  if (page_label != Announcement && page_label != Tickets) return;
  const bool isTickets = page_label == Tickets;
  m_AnnouncePage->setActive(!isTickets);
  m_TicketPage->setActive(isTickets);
  m_AnnouncePageBtn->picture = m_Tab_sprite.at(!isTickets);
  m_TicketPageBtn->picture = m_Tab_sprite.at(isTickets);
}

void THLottery_UIChange::showDraw(bool isMain) {
  m_MainDrawPage->object().setActive(isMain);
  m_LastDrawPage->object().setActive(!isMain);
  m_MainDrawBtn->picture = m_Tab_sprite.at(isMain);
  m_LastDrawBtn->picture = m_Tab_sprite.at(!isMain);
  m_ActivityBtn->setActive(isMain && isMainDrawEarning());
}

void THLottery_UIChange::OnClickPageChangeBtn(int32_t page_label) {
  AudioMgr->Play(LotteryAudioMgr::change_panel);
  showTab(page_label);
  if (page_label == Announcement) m_ActivityBtn->setActive(isMainDrawEarning());
  if (page_label == Tickets) OnClickDrawBtn(THLottery_Data::Instance().info(true));
}

void THLottery_UIChange::OnClickDrawBtn(bool is_Main) {
  AudioMgr->Play(LotteryAudioMgr::change_panel);
  showDraw(is_Main);
  for (auto& [id, isSeen] : THLottery_Data::Instance().tickets(is_Main).ShownMap) isSeen = true;
  UpdateTicket(is_Main);
}

void THLottery_UIChange::UpdateUIInfo(bool is_Main) {
  THLottery_Data& data = THLottery_Data::Instance();
  if (data.info(is_Main)) page(is_Main).UpdateUIInfo();
  page(is_Main).m_TicketScroller->reload();
  if (!data.tickets(is_Main).list.empty()) markSeen();
  writeMarks("LotteryShown", m_WriteShownDic);
  writeMarks("LotteryBigPrize", m_WriteBigPrizeDic);
}

void THLottery_UIChange::markSeen() {
  if (const auto icon = scene::one<THLottery_Icon_Control>()) icon->SetTicketWarning(false);
  THLottery_Data::Instance().SetIconShown(false);
}

void THLottery_UIChange::onUpdate() {
  if (!Lottery_MainUI->activeSelf()) return;
  for (const bool isMain : {true, false}) page(isMain).tick();
  if (_DailyRemain_time > 0) {
    _DailyRemain_time = std::max(_DailyRemain_time - Clock::dt(), 0.0);
    const auto secs = int64_t(_DailyRemain_time);
    m_DailyRemainTime_text->text =
        text::format(secs >= 3600 ? "{0:00} : {1:00}" : "{1:00} : {2:00}", {secs / 3600, secs / 60 % 60, secs % 60});
  }
  DeQueue(THLottery_Control::Instance());
}

void THLottery_UIChange::OnCliekGetActivityBtn() {
  AudioMgr->Play(LotteryAudioMgr::click_getprize);
  THLottery_Control::Instance().SendActivityInfoReq();
}

Routine THLottery_UIChange::GetAnnounceImage() {
  if (THLottery_Data::Instance().LotteryAnnounceText.empty()) {
    const Http list = http::get(GameConfig_PX::GetVersion2Url() + breaksCaches());
    co_await list;
    if (list.status() == 200) THLottery_Data::Instance().LotteryAnnounceText = announcementIn(list.body());
  }
  const std::string file = THLottery_Data::AnlysisContent(THLottery_Data::Instance().LotteryAnnounceText).sName;
  if (file.empty()) co_return;
  const std::string url = GameConfig_PX::GetPXLotteryAnnouncePicURL() + http::escape(file) + breaksCaches();
  constexpr const char* sLotteryAnnouncePath = "LotteryAnnounce";
  Ref<Picture> picture = LocalTextureFileIO::LoadTextureFromFile(file, sLotteryAnnouncePath);
  if (picture) log::write(log::Debug, "Read Popup Img Success (from Local)");
  for (int tried = 0; tried < kLotteryTries && !picture; ++tried) {
    if (tried > 0) co_await seconds(kLotteryPause);
    co_await loadPicture({url, sLotteryAnnouncePath, file}, &picture);
    log::write(log::Debug,
               picture ? "Read Popup Img Success" : "Read Popup Img failed ! error : no picture in " + file);
  }
  m_Announce_img->picture = picture;
  m_Announce_img->setEnabled(bool(picture));
}

void THLottery_UIChange::OnClickRulesBtn() {
  using enum THLottery_LotteryDrawSetting::Place;
  AudioMgr->Play(LotteryAudioMgr::openrules);
  m_MainDrawRulesPage->setActive(true);
  const THLottery_Data& data = THLottery_Data::Instance();
  const THLottery_LotteryDrawSetting* draw = data.setting(data.info(true));
  if (!draw || draw->m_lPrizeNumberAndPrizeScore.size() < Places) return;
  for (size_t i = 0; const size_t place : {FirstPrize, NearPrize, First3Prize, Back3Prize, Back2Prize}) {
    const int32_t prize = draw->m_lPrizeNumberAndPrizeScore[place];
    m_MainDrawPrizeScore.at(i++)->text =
        place <= NearPrize ? text::number(prize / 10, "N0") + " บาท" : std::to_string(prize) + " คะแนน";
  }
}

void THLottery_UIChange::OnClickRulesCloseBtn() {
  LotteryAudioMgr::click();
  m_MainDrawRulesPage->setActive(false);
}

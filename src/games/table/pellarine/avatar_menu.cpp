#include "games/table/pellarine/avatar_menu.h"

#include "engine/service/store.h"
#include "framework/game/round/saved_bets.h"
#include "games/table/pellarine/rules/avatars.h"

REGISTER_COMPONENT(pellarine::AvatarMenu)

namespace pellarine {
namespace {

std::string recordFile() { return betting::SaveBet::gameFolder() + "/AvatarRecord.save"; }

AvatarRecord keptRecord() {
  AvatarRecord record;
  try {
    if (files::has(recordFile())) Json::parse(files::read(recordFile())).fill(record);
  } catch (const std::exception& e) {
    log::write(log::Warning, text::format("{0} is damaged: {1}", {recordFile(), e.what()}));
  }
  return record;
}

}  // namespace

void AvatarMenu::onCreate() {
  for (int id = 0; const auto& entry : m_AvatarMenu) entry->show(id++);
  for (int i = 0; const auto& label : m_AvatarWindow)
    label->text = table::wordOf(*m_LangTxt, "AvatarWindow", text::number(i++));
}

void AvatarMenu::mark(int32_t id) {
  m_TmpAvatarId = id;
  for (int32_t other = 0; const auto& entry : m_AvatarMenu) entry->object().find("Chosen")->setActive(other++ == id);
}

void AvatarMenu::UpdateMasterAvatarMenu() {
  const AvatarRecord seen = keptRecord();
  int newCount = 0;
  for (int id = 0; const auto& entry : m_AvatarMenu) {
    const bool isNew = isUnlocked(id) && table::entryOf(seen.status, id) == 0;
    entry->object().find("Lock")->setActive(!isUnlocked(id++));
    entry->object().find("New")->setActive(isNew);
    newCount += isNew;
  }
  m_NewAlert->setActive(newCount > 0);
}

void AvatarMenu::open() {
  SndMgr->Play("_avatarWindowClick");
  window->setActive(true);
}

void AvatarMenu::OnCloseMainMenu() {
  window->setActive(false);
  if (m_TmpAvatarId >= 0) join->Update_Avatar(m_TmpAvatarId);
  AvatarRecord record{join->data.m_AchievementInfo.m_vecAvailableAvatar};
  files::keep(recordFile(), Json::of(record).write());
  UpdateMasterAvatarMenu();
}

void AvatarMenu::ChooseAvatar(int id) {
  SndMgr->Play("_avatarClick");
  if (!isUnlocked(id)) return;
  own->show(id);
  mark(id);
}

void AvatarMenu::ShowAvatarMessage(int id) {
  const Avatar& avatar = avatars().at(size_t(id));
  std::string words = table::wordOf(*m_LangTxt, "AvatarMsg_Description", text::number(id));
  if (!isUnlocked(id) && id > 0)
    words += text::format("\n\n[FF0000FF]{0} / {1}[-]", {avatar.progress(join->data.m_AchievementInfo), avatar.target});
  AvatarDescription_Avatar->show(id);
  AvatarDescription_AvatarName->text = table::wordOf(*m_LangTxt, "AvatarMsg_Name", text::number(id));
  AvatarDescription_Description->text = words;
  AvatarDescription_Line->setActive(id > 0);

  // Beside the finger, towards the middle of the window.
  Object &note = AvatarDescriptionMsg->object(), &ground = *note.find("Bg");
  const Vec3 at = window->toLocal(m_AvatarMenu[size_t(id)]->object().worldPos());
  ground.setSize({ground.size().x, id > 0 ? AvatarDescription_Description->height() + 140 : 130});
  note.setPos({at.x + (at.x > 0 ? -1.f : 1.f) * (ground.size().x / 2 + 50), at.y / 2 + ground.size().y / 2, 0});
  fadeMessage(1);
}

void AvatarMenu::fadeMessage(float to) {
  tween::killOn(AvatarDescriptionMsg);
  tween::fade(AvatarDescriptionMsg, to, 0.5f);
}

}  // namespace pellarine

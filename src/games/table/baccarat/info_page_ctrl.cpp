#include "games/table/baccarat/info_page_ctrl.h"

REGISTER_COMPONENT(Baccarat_InfoPageCtrl)

using baccarat::Audio;

void Baccarat_InfoPageCtrl::SetBetLimit(const table::ThemeInfo& theme) {
  for (int i = 0; i < int(limits.size()); ++i)
    limits[size_t(i)]->text = text::number(table::entryOf(i % 2 ? theme.m_vecMaxBet : theme.m_vecMinBet, i / 2), "N0");
}

void Baccarat_InfoPageCtrl::show(bool isShown) {
  pages->show(isShown);
  topButtons->set(Baccarat_TopButtons::InfoOpen, isShown);
}

void Baccarat_InfoPageCtrl::onInfoClick() {
  audio->play(Audio::InfoClick, Audio::MoreEffects);
  show(true);
}

void Baccarat_InfoPageCtrl::CloseInfo() {
  audio->play(Audio::InfoBack, Audio::MoreEffects);
  show(false);
}

void Baccarat_InfoPageCtrl::SetPage(int iPage) {
  pages->SetPage(iPage);
  audio->play(Audio::InfoDot, Audio::MoreEffects);
}

void Baccarat_InfoPageCtrl::NextPage(int iDis) {
  const int page = pages->page() + iDis, last = int(pages->darks.size()) - 1;
  pages->SetPage(page < 0 ? last : page > last ? 0 : page);
  audio->play(Audio::InfoSwitch, Audio::MoreEffects);
}

/*
 * Builds the columns of the table of levels. VIPItem turns a VipDetail into a list of texts and
 * SetupDetail makes one cell of each, while MultipleControlRect keeps the columns at the same
 * height as one is dragged. Columns have no link between their rows, so the title column and the
 * level columns must leave out the same rows.
 */
#include "lobby/features/vip/vip_table.h"

#include <algorithm>

#include "app/text/localization_system.h"
#include "lobby/pages/operator_time.h"
#include "lobby/pages/page_parts.h"

REGISTER_COMPONENT(VIPBadge)
REGISTER_COMPONENT(VIPDetailItem)
REGISTER_COMPONENT(VIPDetailTips)
REGISTER_COMPONENT(MultipleControlRect)
REGISTER_COMPONENT(VIPItem)

std::string vipText(const std::string& key) { return LocalizationSystem::GetLocalizedValue("id_VIP_" + key); }

// An empty list counts as 0, which shows a dash; only a negative ratio takes the row away.
static double firstRatio(const VipDetail& level) {
  return level.BetToBonusRatio.empty() ? 0 : level.BetToBonusRatio[0];
}

void VIPBadge::show(VIPType type, int32_t level) {
  // Levels beyond the pictures get the nearest one: with six pictures, level 8 shows the sixth.
  // There must be at least one.
  object().get<Image>()->picture = type == VIPType::Royal
                                       ? m_RoyalSprite
                                       : m_LvSprites[size_t(std::clamp(level, 0, int32_t(m_LvSprites.size()) - 1))];
}

void VIPDetailItem::SetItem(size_t index, const DetailContent& content) {
  object().get<Image>()->picture = m_BGSpriteList[index % 2];
  m_Text->text = content.Text;
  if (!m_InfoBtn) return;
  m_InfoBtn->setActive(!content.InfoText.empty());
  // The text is copied into the handler because the DetailContent lives only while the column is
  // being filled. The bubble is looked up under the cell's own column.
  m_InfoBtn->get<Button>()->click.set({this, [this, tip = content.InfoText] {
    const auto bubble = object().above<VIPItem>()->object().first<VIPDetailTips>();
    bubble->object().first<Label>()->text = tip;
    bubble->object().setActive(true);
  }});
}

void VIPDetailTips::onUpdate() {
  if (input::anyKey() || input::pointer().down) object().setActive(false);
}

void MultipleControlRect::SetScrollList(std::vector<Ref<ScrollView>> all) {
  m_SelfRect = object().get<ScrollView>();
  m_ControllRects = std::move(all);
  // The view must not follow itself, or onLate would stop the very view the player is dragging.
  std::erase(m_ControllRects, m_SelfRect);
  m_SelfRect->dragBegin.set({this, [this](const Pointer&) { m_NeedControll = true; }});
  m_SelfRect->dragEnd.set({this, [this](const Pointer&) {
    m_SelfRect->stop();
    // One last copy of the position while m_NeedControll is still true; with the flag cleared
    // first, onLate would return at once and the columns could rest at different heights.
    onLate();
    m_NeedControll = false;
  }});
}

void MultipleControlRect::onLate() {
  if (!m_NeedControll) return;
  for (const Ref<ScrollView>& other : m_ControllRects) {
    // Stopped first so that a column's own leftover motion doesn't carry it away from the position
    // set next.
    other->stop();
    other->content->setPos(m_SelfRect->content->pos());
  }
}

void VIPItem::SetupTittle(const VipDetail& lowest, int64_t bonusTime, Object& cell) {
  std::vector<DetailContent> rows{{vipText("accumulatedVipExp")}, {vipText("period")}};
  // The same two tests as in SetUpItem decide on the bonus and wheel rows. Change them together,
  // or the titles stand beside the wrong values.
  if (firstRatio(lowest) >= 0) {
    rows.push_back({vipText("luckybonus"),
                    text::format(vipText("RewardTipText"), {operatorDate(bonusTime), operatorTime(bonusTime)})});
  }
  if (!lowest.WheelName.empty()) rows.push_back({LocalizationSystem::GetLocalizedValue("id_wheel_title")});
  for (DetailContent& row : rows) row.Text = text::format("<color=#C6E5E5FF>{0}</color>", {row.Text});
  m_LevelImage->object().setActive(false);
  SetupDetail(rows, cell);
}

void VIPItem::SetUpItem(VIPType type, int32_t level, const VipDetail& data, Object& cell) {
  const bool isRoyal = type == VIPType::Royal;
  // Level 1 asks for any deposit instead of a number of points, and level 0 and Royal ask for
  // nothing.
  std::vector<DetailContent> rows{
      {isRoyal || level == 0 ? "-"
       : level == 1          ? vipText("AnyDeposit")
                             : std::to_string(data.VipPoint)},
      {isRoyal || data.ResetDay == -1 ? vipText("LifeTime") : text::format(vipText("days"), {data.ResetDay})}};
  if (const double ratio = firstRatio(data); ratio >= 0)
    rows.push_back({ratio == 0 ? "-" : text::number(ratio * 100) + "%"});
  if (!data.WheelName.empty()) rows.push_back({data.WheelName == "None" ? "-" : data.WheelName});
  m_LevelImage->show(type, level);
  SetupDetail(rows, cell);
}

// Adds cells without removing earlier ones, so filling the same column twice would leave both
// sets. The index picks the even or odd background.
void VIPItem::SetupDetail(const std::vector<DetailContent>& rows, Object& cell) {
  for (size_t i = 0; i < rows.size(); ++i)
    addRow(cell, *DetailScroll->content).get<VIPDetailItem>()->SetItem(i, rows[i]);
}

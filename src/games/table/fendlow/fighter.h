#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"
#include "games/table/fendlow/rules/protocol.h"

namespace Fendlow {

// One side of the ring: the fist, its owner with what he lets the others know, the rounds that he has won, and the tag
// that flies to their lights.
class Fighter : public Component {
 public:
  Ref<Skeleton> fist;
  std::vector<Ref<Picture>> m_HeadImgAry;
  Ref<Image> m_HeadImg;
  Ref<Label> m_Name;
  Ref<Object> m_PunchRateRoot, m_WinRateRoot, m_ConfirmLight;
  Ref<Label> m_StoneRate, m_PaperRate, m_ScissorsRate, m_WinRate;
  std::vector<Ref<Object>> m_WinRoundSlotAry, m_WinRoundLightAry, m_WinTagEffectAry;
  Ref<Object> m_WinTag, m_WinTagForBezier;
  std::vector<Ref<Picture>> m_EmojiSpriteAry;
  Ref<Image> m_EmojiImg;

  void Init();
  void updateHeadImg(uint8_t head);  // an unknown one changes nothing
  void updateStatistics(const PlayerInfo&);
  void SetWinTimes(int needed, int won);

  void showIdle(int punch);  // the random one changes its mind all the time
  void showLast();           // the fist of the last round
  void forgetLast() { m_LastPunchAnim = Rock; }
  void throwPunch(uint8_t);
  void land(uint8_t);  // without the throw
  Routine showTag();
  Routine flyTag(int light);  // from 1

  bool showEmoji(uint8_t emoji);  // false: there is none
  Routine DelayToHideEmoji();

  FIELDS(fist, m_HeadImgAry, m_HeadImg, m_Name, m_PunchRateRoot, m_WinRateRoot, m_ConfirmLight, m_StoneRate,
         m_PaperRate, m_ScissorsRate, m_WinRate, sized(m_WinRoundSlotAry, 2), sized(m_WinRoundLightAry, 2),
         sized(m_WinTagEffectAry, 2), m_WinTag, m_WinTagForBezier, m_EmojiSpriteAry, m_EmojiImg)

 protected:
  void onCreate() override { m_tagHome = m_WinTag->pos(); }

 private:
  uint8_t m_LastPunchAnim = Rock;
  Vec3 m_tagHome;
};

}  // namespace Fendlow

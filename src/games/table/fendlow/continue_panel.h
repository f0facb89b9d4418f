#pragma once

#include "games/table/fendlow/fighter.h"

namespace Fendlow {

// "Once more?", with both answers. One that is given can't be changed.
class ContinuePanel : public Component {
 public:
  struct Side {
    Ref<Image> head, answer;
    Ref<Label> name;
    FIELDS(head, answer, name)
  };
  Ref<Label> m_AskContinueLeftTime;
  Ref<Object> m_ContinueYesLight, m_ContinueNoLight;  // lie over the buttons
  std::vector<Ref<Picture>> m_ContinueImgAry;         // no, yes
  Side own, opponent;

  void UpdateContinueContent(const RoomStatus&, uint8_t ownHead, const std::vector<Ref<Picture>>& heads);
  bool isLocked() const { return m_ContinueYesLight->activeSelf() || m_ContinueNoLight->activeSelf(); }
  void lock(bool isLocked);
  FIELDS(m_AskContinueLeftTime, m_ContinueYesLight, m_ContinueNoLight, sized(m_ContinueImgAry, 2), own, opponent)

 private:
  void show(const Side&, const PlayerInfo&, uint8_t head, const std::vector<Ref<Picture>>& heads) const;
};

}  // namespace Fendlow

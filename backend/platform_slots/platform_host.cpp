#include "platform_host.h"

namespace backend {

void PlatformHost::command(Message& in) {
  std::string text;
  while (!in.isAtEnd()) text += char(in.read<uint8_t>());
  const Json request = Json::parse(text, nullptr, false);
  if (!request.is_object()) throw Message::CutShort();

  Json reply{{"result", {{"id", 0}, {"msg", "OK"}}}};
  try {
    Json data = in.type == StartGame   ? startGame(request)
                : in.type == SpinReels ? spin(request)
                : in.type == NextFever ? nextFever(request)
                                       : jackpots();
    if (in.type != GetJpInfo) data["balance"] = m_seat.purse().credit();
    reply["data"] = std::move(data);
  } catch (const Refused& refused) {
    reply["result"] = {{"id", refused.id}, {"msg", refused.msg}};
  }
  m_seat.send({in.type, reply.dump()});
}

void PlatformHost::mustAfford(int64_t bet) const {
  const Refusal refusal = m_seat.purse().check(bet);
  if (refusal == Refusal::NoCredit) throw Refused(Status::STATUS_CODE_ERR_COIN_NOT_ENOUGH);
  if (refusal != Refusal::None) throw Refused(Status::STATUS_CODE_ERR_LEVEL_AND_BET_NOT_ENOUGH);
}

void PlatformHost::book(int64_t bet, int64_t win) {
  if (bet) {
    mustAfford(bet);
    m_seat.purse().charge(bet);
  }
  m_seat.purse().owe(win);
  m_seat.purse().settle();
}

Frame PlatformHost::requestOf(PlatformCommand type, Json data) const {
  data["game_id"] = m_seat.game().name;
  return {type, data.dump()};
}

}  // namespace backend

#include "app/config/refusal.h"

#include "app/config/game_error_code.h"
#include "engine/core/text.h"

namespace {

using plexaslib::GameErrorCode;

// Each server has names of its own for the same few reasons. The first part that a name has tells what it means.
constexpr std::pair<std::string_view, GameErrorCode::Code> kMeanings[] = {
    {"ALL_ROOM", GameErrorCode::ERRORID_ALL_ROOMS_ARE_FULL},
    {"NOT_EMPTY_ROOM", GameErrorCode::ERRORID_ALL_ROOMS_ARE_FULL},
    {"FULL", GameErrorCode::ERRORID_THIS_ROOM_IS_FULL},
    {"ALREADY_IN", GameErrorCode::ERRORID_PLAYER_ALREADY_IN_ROOM},
    {"ROOMID", GameErrorCode::ERRORID_THIS_ROOM_ID_IS_INVALID},
    {"ROOM_ID", GameErrorCode::ERRORID_THIS_ROOM_ID_IS_INVALID},
    {"WRONG_PASSWORD", GameErrorCode::Code(5)},  // by the login server's number
    {"VERSION", GameErrorCode::JOINGAME_VERSION_NOT_MATCHED},
    {"JOIN_LOBBY", GameErrorCode::JOIN_LOBBY_FAIL},
    {"MAXBET", GameErrorCode::BET_ERROR_MAX_BET},
    {"MINBET", GameErrorCode::BET_ERROR_MIN_BET},
    {"NOT_ENOUGH", GameErrorCode::ERRORID_COIN_NOT_ENOUGH},
    {"LACK_MONEY", GameErrorCode::ERRORID_COIN_NOT_ENOUGH},
    {"INSUFFICIENT", GameErrorCode::ERRORID_COIN_NOT_ENOUGH},
    {"BANKRUPTCY", GameErrorCode::ERRORID_COIN_NOT_ENOUGH},
    {"OVER_MAX", GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM},
    {"UNDER_MIN", GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM},
    {"GATE_LIMIT", GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM},
    {"TIME_OUT", GameErrorCode::DISCONNECTED_TIMEOUT},
    {"TIMEOUT", GameErrorCode::DISCONNECTED_TIMEOUT},
    {"Timeout", GameErrorCode::DISCONNECTED_TIMEOUT},
    {"Network", GameErrorCode::DISCONNECTED_NETWORK_FAILED},
    {"BET", GameErrorCode::BET_ERROR}};

}  // namespace

std::string refusalText(std::string_view name, int64_t code) {
  uint32_t message = 0;
  for (const auto& [part, meaning] : kMeanings)
    if (message == 0 && name.find(part) != name.npos) message = meaning;
  return text::format("{0}\n({1})",
                      {GameErrorCode::GetMsg(message), name.empty() ? text::number(code) : std::string(name)});
}

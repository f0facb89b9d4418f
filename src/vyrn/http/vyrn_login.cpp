#include "engine/service/store.h"
#include "vyrn/base/vyrn_debug.h"
#include "vyrn/base/vyrn_utility.h"
#include "vyrn/http/call.h"

namespace Vyrn {

namespace {

constexpr const char* kSavedPlayer = "VyrnPlayer";

std::weak_ptr<void> g_reflash;  // the call of the running refresh

void require(bool isThere, const char* complaint) {
  if (!isThere) throw VyrnException(complaint);
}

// The caller's data for one step. It is used once.
Json takeExtraData(Json& extraLocalData, std::string_view step, const std::string& openId) {
  if (extraLocalData.kind() == Json::None) extraLocalData = Json::object();
  if (extraLocalData.kind() != Json::Object) return {};
  Json data = extraLocalData[step];
  if (extraLocalData.has(step)) extraLocalData.set(step, {});
  if (data.count() > 0) data.set("OpenID", openId);
  return data;
}

}  // namespace

void VyrnClient::VyrnLogin(VyrnCallback callback, std::string_view gameUrl, std::string fromType, std::string fromId,
                           std::string fromToken, float timeout, Json extraLocalData) {
  require(bool(callback), "VyrnLogin fail: callback is null");
  require(!gameUrl.empty(), "VyrnLogin fail: gameUrl is null or empty");
  require(!fromType.empty(), "VyrnLogin fail: fromType is null or empty");
  require(!fromId.empty(), "VyrnLogin fail: fromId is null or empty");
  const bool isGuest = fromType == "guest" || fromId == "guest";
  require(!fromToken.empty() || isGuest, "VyrnLogin fail: fromToken is null or empty");
  if (m_who.vyrnKey.empty()) setGameUrl(gameUrl);
  VyrnUtility::StartAsync(simpleLogin(this, begin(std::move(callback), timeout, std::move(extraLocalData)),
                                      {std::move(fromType), std::move(fromId), std::move(fromToken)}));
}

Routine VyrnClient::simpleLogin(Self self, CallRef call, Source from) {
  if (self->m_who.vyrnKey.empty()) {
    co_await askKey(self, call);
    if (call->isBreak) co_return;
    call->sn = SerialNumber::GetNext();
  }
  if (self->m_who.from != from || self->m_who.autoId.empty() || self->m_who.inviteCode.empty()) {
    co_await askLogin(self, call, from);
    if (call->isBreak) co_return;
    call->sn = SerialNumber::GetNext();
  }
  co_await askAuth(self, call, takeExtraData(call->extraLocalData, "auth", from.id));
  if (call->isBreak) co_return;
  self->savePlayerData();
  loggedIn(*self);
  if (self) self->succeed(call, call->answer);
}

Routine VyrnClient::askLogin(Self self, CallRef call, Source from) {
  Json ask = Json::object().set("from_type", from.type).set("from_id", from.id).set("from_token", from.token);
  ask.set("vyrn_sn", call->sn);
  const Json extra = takeExtraData(call->extraLocalData, "login", from.id);
  if (extra.count() > 0) ask.set("extra_data", extra);
  co_await exchange(self, call, "login", ask);
  if (call->isBreak) co_return;

  const std::string autoId = call->answer["auto_id"].text(), inviteCode = call->answer["invite_code"].text();
  if (autoId.empty() || inviteCode.empty()) {
    self->fail(call, ResultStatus::InvalidToken, "the platform refuses the player");
    co_return;
  }
  if (from.type == "guest") from = {"guest", autoId, inviteCode};
  self->m_who.from = from;
  self->m_who.autoId = autoId;
  self->m_who.inviteCode = inviteCode;
}

Routine VyrnClient::askAuth(Self self, CallRef call, Json extraData) {
  Identity& who = self->m_who;
  Json ask = Json::object().set("auto_id", who.autoId).set("invite_code", who.inviteCode);
  if (!who.platform.empty()) ask.set("platform", who.platform);
  ask.set("vyrn_sn", call->sn);
  if (extraData.count() > 0) {
    ask.set("extra_data", extraData);
    who.auth_extra_data = extraData;
  }
  co_await exchange(self, call, "auth", ask);
  if (call->isBreak) co_return;

  const std::string id = call->answer["vyrn_id"].text(), token = call->answer["vyrn_token"].text();
  if (id.empty() || token.empty()) {
    self->fail(call, ResultStatus::InvalidToken, "the platform refuses the account");
    co_return;
  }
  self->m_who.vyrnId = id;
  self->m_who.vyrnToken = token;
}

void VyrnClient::GuestLogin(VyrnCallback callback, std::string_view gameUrl, float timeout, Json extraLocalData) {
  const PlayerLoginData saved = LoadPlayerData();
  const bool isKnown = saved.FromType == "guest" && !saved.FromId.empty() && !saved.FromToken.empty();
  const Source from = isKnown ? Source{"guest", saved.FromId, saved.FromToken} : Source{"guest", "guest", "guest"};
  VyrnLogin(std::move(callback), gameUrl, from.type, from.id, from.token, timeout, std::move(extraLocalData));
}

void VyrnClient::DeviceLogin(VyrnCallback callback, std::string_view gameUrl, float timeout, Json extraLocalData,
                             std::string deviceID) {
  if (deviceID.empty()) deviceID = VyrnUtility::MacIDFV();
  VyrnLogin(std::move(callback), gameUrl, "android", deviceID, deviceID, timeout, std::move(extraLocalData));
}

void VyrnClient::OldPlayerLogin(VyrnCallback callback, std::string_view gameUrl, float timeout, Json extraLocalData) {
  require(bool(callback), "OldPlayerLogin fail: callback is null");
  require(!gameUrl.empty(), "OldPlayerLogin fail: gameUrl is null or empty");
  require(!IsNewPlayer(), "OldPlayerLogin fail: not old player");
  const PlayerLoginData saved = LoadPlayerData();
  m_who.from = {saved.FromType, saved.FromId, saved.FromToken};
  m_who.autoId = saved.AutoId;
  m_who.inviteCode = saved.InviteCode;
  setGameUrl(gameUrl);
  VyrnUtility::StartAsync(
      simpleLogin(this, begin(std::move(callback), timeout, std::move(extraLocalData)), m_who.from));
}

void VyrnClient::VyrnBind(VyrnCallback callback, std::string newFromType, std::string newFromId,
                          std::string newFromToken, float timeout, Json extraLocalData) {
  require(newFromType != "guest", "Bind fail: fromType cannot be guest");
  require(bool(callback), "Bind fail: callback is null");
  require(!newFromType.empty(), "Bind fail: newFromType is null or empty");
  require(!newFromId.empty(), "Bind fail: newFromId is null or empty");
  require(!newFromToken.empty() || newFromId == "guest", "Bind fail: fromToken is null or empty");
  require(!m_who.autoId.empty(), "Bind fail: autoId is null or empty");
  require(!m_who.inviteCode.empty(), "Bind fail: inviteCode is null or empty");

  const CallRef call = begin(std::move(callback), timeout, std::move(extraLocalData));
  Json ask = Json::object().set("auto_id", m_who.autoId).set("invite_code", m_who.inviteCode);
  ask.set("from_type", newFromType).set("from_id", newFromId).set("from_token", newFromToken).set("vyrn_sn", call->sn);
  VyrnUtility::StartAsync([](Self self, CallRef call, Json ask, Source from) -> Routine {
    co_await exchange(self, call, "bind", ask);
    if (call->isBreak) co_return;
    const std::string autoId = call->answer["auto_id"].text(), inviteCode = call->answer["invite_code"].text();
    if (!autoId.empty() && !inviteCode.empty()) {
      self->m_who.from = from;
      self->m_who.autoId = autoId;
      self->m_who.inviteCode = inviteCode;
      self->savePlayerData();
    }
    self->succeed(call, call->answer);
  }(this, call, std::move(ask), {std::move(newFromType), std::move(newFromId), std::move(newFromToken)}));
}

void VyrnClient::autoReflashToken(Ref<VyrnClient> client, VyrnCallback callback, float reflashPerSeconds, float timeout,
                                  Json extraLocalData) {
  if (const auto running = std::static_pointer_cast<Call>(g_reflash.lock())) running->isBreak = true;
  g_reflash.reset();
  if (!client) return;
  const CallRef call = client->begin(std::move(callback), timeout, std::move(extraLocalData));
  g_reflash = call;
  VyrnUtility::StartAsync(reflash(client, call, reflashPerSeconds));
}

Routine VyrnClient::reflash(Self self, CallRef call, float period) {
  while (true) {
    co_await seconds(period);
    if (!self || call->isBreak || self->m_who.autoId.empty() || self->m_who.inviteCode.empty()) co_return;
    co_await askAuth(self, call, self->m_who.auth_extra_data);
    if (call->isBreak) co_return;
    self->succeed(call, call->answer);
    call->sn = SerialNumber::GetNext();
  }
}

void VyrnClient::Logout() {
  if (m_who.from.type == "twitter") settings::setNumber("VyrnTwitterLoggedIn", 0);
  m_who.from = {};
  m_who.autoId.clear();
  m_who.inviteCode.clear();
  savePlayerData();
}

bool VyrnClient::IsNewPlayer() const {
  const PlayerLoginData saved = LoadPlayerData();
  return saved.FromType.empty() || saved.FromId.empty() || saved.FromToken.empty() || saved.AutoId.empty() ||
         saved.InviteCode.empty();
}

// Whoever holds these five can play as this player. A full disk keeps nobody from playing.
void VyrnClient::savePlayerData() const {
  PlayerLoginData player{m_who.from.type, m_who.from.id, m_who.from.token, m_who.autoId, m_who.inviteCode};
  try {
    secrets::set(kSavedPlayer, Json::of(player).write());
  } catch (const std::exception& e) {
    VyrnDebug::LogWarning(std::string("the player must log in anew next time: ") + e.what());
  }
}

VyrnClient::PlayerLoginData VyrnClient::LoadPlayerData() {
  PlayerLoginData player;
  if (const std::string saved = secrets::get(kSavedPlayer); !saved.empty()) Json::parse(saved).fill(player);
  return player;
}

}  // namespace Vyrn

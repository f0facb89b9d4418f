#pragma once

#include <variant>

#include "net/morwen/chrono.h"
#include "session/economy/inventory_records.h"

namespace Va2::User::Inventory {

// The InventoryModel's one request under way, and the service's verdict on it, which waits for the end of the chain of
// replies. A request whose chain does not end gives way to the next after 30 seconds.
class RequestKeeper {
 public:
  ENUM(Request, int32_t, NONE, CHEST_VITEMS, COMPOSE_VITEM, MOVE_VITEM, RECIPE, SELL_DEPOT, SELL_VITEM, VITEMS,
       VITEM_ATTRIBUTES, VITEM_ATTRIBUTES_BY_RECIPE)
  using Param = std::variant<std::monostate, VitemComposedResult, VitemMovedResult, VitemSoldResult, DepotSoldResult>;
  static constexpr uint32_t kPatienceMs = 30'000;

  bool isBusy() const { return m_currRequest != NONE && !m_isOverdue; }
  void TryToRequest(Request request) {
    if (isBusy()) {
      throw eng::Error("Request is being made, any other requests will not be granted.\ncurrentRequest: " +
                       std::string(eng::enumName(m_currRequest)) +
                       "\nnewRequest: " + std::string(eng::enumName(request)));
    }
    m_currRequest = request;
    m_param = {};
    m_isOverdue.Start(kPatienceMs);
  }
  Request TakeRequest() { return std::exchange(m_currRequest, NONE); }

  // False: it is the late answer to a request that has given way to another.
  bool EnqueueParam(Request answered, Param param) {
    if (m_currRequest != answered && m_currRequest != NONE) return false;
    m_param = param;
    return true;
  }
  Param DequeueParam() { return std::exchange(m_param, {}); }
  bool awaitsParam() const {
    const Request r = m_currRequest;
    return (r == COMPOSE_VITEM || r == MOVE_VITEM || r == SELL_VITEM || r == SELL_DEPOT) &&
           std::holds_alternative<std::monostate>(m_param);
  }

 private:
  Request m_currRequest = NONE;
  Param m_param;
  Morwen::Chrono::TimedBool m_isOverdue;
};

}  // namespace Va2::User::Inventory

/*
 * Lays out what travels between the player and the inventory service, and the results that the
 * model hands on to its listeners. The list in FIELDS, not the order of declaration, decides the
 * order of the bytes; numbers go low byte first, and strings and vectors are preceded by a 16-bit
 * count. Adding, widening or moving a field therefore changes the format that both ends must agree
 * on. A stack leads to its description through vitemId, which is matched with VitemAttribute::id.
 */
#pragma once

#include "net/records/identity.h"

namespace Va2::Protocols {

// Each direction has its own numbering, so a request and its answer may differ: VITEM_MOVE goes
// out as 6 and comes back as 8, SELL_VITEM as 9 and 10. Look a number up in the enum of its
// direction.
ENUM_CLASS(InventoryUserToServiceCommandType, uint8_t, IMAGE = 0, CHEST_VITEMS_DATA = 1, COMPOSE_VITEMS_DATA = 2,
           USER_DEPOT = 3, COMPOSE = 5, VITEM_MOVE = 6, RECIPE_IMAGE = 7, SELL_DEPOT = 8, SELL_VITEM = 9,
           VITEMS_DATA_BY_RECIPE = 10, RECIPE_DATA = 11, VITEM_ATTRIBUTE = 12, CHEST_VITEM_INFO = 17)
ENUM_CLASS(InventoryServiceToUserCommandType, uint8_t, IMAGE = 0, REPORT = 1, COMPOSE_VITEMS_DATA = 2,
           CHEST_VITEMS_DATA = 3, USER_DEPOT = 4, VITEM_ATTRIBUTE = 5, RECIPE_DATA = 6, COMPOSE_ITEM_DATA = 7,
           VITEM_MOVE = 8, SELL_DEPOT = 9, SELL_VITEM = 10, VITEMS_DATA_BY_RECIPE = 11, CHEST_VITEM_INFO = 17)

}  // namespace Va2::Protocols

// The inventory service: stacks of virtual items in slots that are numbered from 1, recipes, and pictures.
namespace Va2::User::Inventory {

struct VitemData {  // a stack
  uint32_t serialNumber = 0, vitemId = 0, slotIndex = 0;
  uint8_t count = 0;
  FIELDS(serialNumber, vitemId, slotIndex, count)
};

struct VitemAttribute {  // describes a kind of item
  uint32_t id = 0;
  int32_t value = 0;
  uint8_t kind = 0, tradable = 0, stack = 0;
  // wide() writes two bytes per character after the count: "AB" becomes 0200 4100 4200. An empty
  // string still takes the two bytes of its count.
  std::string name, desc, source;
  DateTime validDate;
  FIELDS(id, value, kind, tradable, stack, wide(name), wide(desc), wide(source), validDate)
};

struct UserDepot {
  Types::AccountId accountId;
  uint8_t count = 0;
  FIELDS(accountId, count)
};

struct UserVitemsData {
  Types::AccountId accountId;
  std::vector<VitemData> vitems;
  FIELDS(accountId, vitems)
};

struct RequestVitemInfo {
  Types::AccountId accountId;
  uint32_t beginIndex = 0, endIndex = 0;  // both included
  FIELDS(accountId, beginIndex, endIndex)
};

struct ReplyChestVitemInfo {
  Types::AccountId accountId;
  uint32_t beginSlotIndex = 0, endSlotIndex = 0;
  std::vector<VitemData> vitems;
  FIELDS(accountId, beginSlotIndex, endSlotIndex, vitems)
};

struct RequestVitemMove {
  // The mark belongs in an item id, not in a slot index. Item ids default to it, while the slot
  // indexes default to 0, which is no slot since these are numbered from 1.
  static constexpr uint32_t kEmptySlot = 0xFFFFFFFF;
  uint32_t fromSlotIndex = 0, fromVitemId = kEmptySlot, toSlotIndex = 0, toVitemId = kEmptySlot;
  FIELDS(fromSlotIndex, fromVitemId, toSlotIndex, toVitemId)
};

// An emptied slot has item 0 and count 0: after seven of item 1001 go from slot 1 to a free slot
// 5, the two records are {0, 1, 0} and {1001, 5, 7}. There is no serial number here, so it has to
// come from the stacks already known.
struct VitemMoveData {  // a slot after a move
  uint32_t vitemId = 0, slotIndex = 0;
  uint8_t count = 0;
  FIELDS(vitemId, slotIndex, count)
};

struct VitemMovedResult {
  // The named outcomes start at 1, so a zero byte matches none of them.
  ENUM(Type, uint8_t, CHANGE = 1, SWAP = 2, COMBINE = 3, UNKNOWN = 255)
  bool succeeded = false;
  Type type = UNKNOWN;
  VitemMoveData from, to;
  FIELDS(succeeded, type, from, to)
};

// The order is slot, item, serial number, the reverse of VitemData, so the two must not be filled
// from the same brace list.
struct VitemSellData {
  uint32_t slotIndex = 0, vitemId = 0, serialNumber = 0;
  uint8_t count = 0;
  FIELDS(slotIndex, vitemId, serialNumber, count)
};

struct VitemSoldResult {
  bool succeeded = false;
  uint32_t vitemId = 0, slotIndex = 0;
  uint8_t count = 0;  // what is left
  FIELDS(succeeded, vitemId, slotIndex, count)
};

// The type is signed for the sake of the negative codes. No outcome has the value 0, so a
// value-initialized result names none.
ENUM_CLASS(DepotSoldResult, int8_t, DB_ERROR = -3, DEPOT_WITH_ITEM = -2, WITHOUT_DEPOT = -1, SUCCESS = 1)

struct RecipeBasicData {
  uint32_t recipeId = 0;
  std::string productName;
  uint32_t productIndex = 0;
  uint8_t productCount = 1;
  uint32_t probability = 0;
  uint8_t level = 0;
  uint32_t failedComposeId = 0;  // the kind of item that a failure gives
  FIELDS(recipeId, wide(productName), productIndex, productCount, probability, level, failedComposeId)
};

struct RecipeVariationData {
  // Part of the wire format: both arrays are written whole and without a count, 6 * 4 + 6 * 1 = 30
  // bytes, whatever kinds says.
  static constexpr size_t MAX_MATERIAL_COUNT = 6;
  uint8_t failureItemCount = 1, kinds = 0;
  std::array<uint32_t, MAX_MATERIAL_COUNT> materialIds{};
  std::array<uint8_t, MAX_MATERIAL_COUNT> materialCounts{};
  DateTime startTime, expireTime;
  FIELDS(failureItemCount, kinds, materialIds, materialCounts, startTime, expireTime)
};

// The parts follow each other without a length between them. With an empty product name that makes
// 20 + 46 = 66 bytes.
struct RecipeData {
  RecipeBasicData basic;
  RecipeVariationData variation;
  FIELDS(basic, variation)
};

struct RecipeInfo {
  uint32_t recipeId = 0;
  VitemAttribute succeededAttribute, failedAttribute;
  std::vector<VitemAttribute> attributes;
  FIELDS(recipeId, succeededAttribute, failedAttribute, attributes)
};

struct VitemComposeData {
  uint32_t index = 0, vitemId = 0, slotIndex = 0;
  uint8_t count = 0;
  FIELDS(index, vitemId, slotIndex, count)
};

struct VitemComposedResult {
  // SUCCESS is 0, so the default below must stay UNKNOWN, or an unfilled result would read as a
  // success.
  ENUM(Type, uint8_t, SUCCESS, FAILED, USER_DONT_HAVE_SPACE, RECIPE_EXPIRED, MATERIAL_NOT_ENOUGH, INDEX_INVALID,
       DB_FAILED, UNKNOWN = 255)
  Type type = UNKNOWN;
  VitemComposeData composedVitem;
  uint32_t recipeId = 0;
  FIELDS(type, composedVitem, recipeId)
};

ENUM_CLASS(ImageType, uint8_t, SMALL = 1, BIG = 2, RECIPE = 3, UNKNOWN = 255)

struct ImageRequest {
  uint32_t vitemId = 0;
  ImageType imageType = ImageType::UNKNOWN;
  uint32_t imageSerialNumber = 0;
  std::string fileName;
  DateTime dateTime{};
  FIELDS(vitemId, imageType, imageSerialNumber, narrow(fileName), dateTime)
};

// The same type serves for a piece and for the joined picture. In the joined one, data is as long
// as imageLength, and serialNumber is above 0 if it came in several pieces.
struct ImageData {  // a piece of a picture, or all pieces joined
  static constexpr uint8_t DEFAULT_SERIAL_NUMBER = 0;
  uint32_t id = 0;
  ImageType type = ImageType::UNKNOWN;
  uint32_t authenSerialNumber = 0, imageLength = 0;
  std::string fileName;
  // Pieces count from 0 and are joined in that order; one that is repeated or comes too early is
  // passed over. Eight bits give 256 different numbers.
  uint8_t serialNumber = DEFAULT_SERIAL_NUMBER;  // of the piece
  bool isFinalPiece = false;
  std::vector<uint8_t> data;
  DateTime updateTime;
  // The order differs from the declaration: the type is written before the id, and both come after
  // the file name.
  FIELDS(authenSerialNumber, imageLength, narrow(fileName), type, id, serialNumber, isFinalPiece, data, updateTime)
};

struct InventoryReport {
  // Four bytes wide, unlike the one-byte enums above, so UNDEFINE is written as ff000000.
  ENUM(Type, uint32_t, IMAGE_OK, IMAGE_ID_NOT_FOUND, INVALID_FILE_FORMAT, FILE_NAME_NOT_SPECIFIC, REQUEST_TIMEOUT,
       RECIPE_IMAGE_ID_NOT_FOUND, UNDEFINE = 255)
  std::string fileName;
  Type type = UNDEFINE;
  FIELDS(narrow(fileName), type)
};

}  // namespace Va2::User::Inventory

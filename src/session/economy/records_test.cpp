/*
 * Compares the bytes of finance, inventory and chest records with fixed hex text, so that a change
 * to the order, width or default of a field shows up here. Most cases set just a few fields, and
 * the rest pins down the defaults.
 */
#include "session/economy/chest_records.h"
#include "session/economy/economy_test.h"
#include "session/economy/finance_records.h"

namespace Va2::User {

TEST(EconomyRecords, HaveTheirBytes) {
  using namespace Finance;
  using namespace Inventory;
  namespace Chest = TreasureChest;
  // The encoding is set on the class before anything is written. The narrow strings below are
  // plain ASCII, which BIG5 writes as the same single bytes.
  Serialization::Serializer::stringEncoding(Serialization::SerializationStringEncoding::BIG5);
  const auto of = [](const auto& record) { return EconomyTest::bytes(record); };
  // Counts bytes, not digits: zeros(18) is 36 characters.
  const auto zeros = [](size_t count) { return std::string(2 * count, '0'); };
  const DateTime day = DateTime::of(2025, 6, 2, 10, 0, 9);
  // A date takes seven bytes, with the year in two, low byte first: e907 is 2025, then month, day,
  // hour, minute and second. An unset one is not zero but the first of January 1400.
  const std::string none = "78050101000000", june = "e90706020a0009";
  // Vectors begin with a count, fixed arrays do not. The single result in GetPrizeItemResult takes
  // five bytes and is followed by 30 zeros, the six unused places of seven.
  const std::pair<std::string, std::string> cases[] = {
      {of(PrizeItemContent{1, "A", 2, true, "b", day, {}, day, 1}),
       "0100000001004102000000"
       "0101006200" +
           june + none + june + "01"},
      {of(GetPrizeItemResult{{{{ExchangeRequestResultType::INVALID_INDEX, 9}}}}), "0309000000" + zeros(30)},
      {of(RemovePrizeResultInfo{{{4, true}}}), "01000400000001"},
      {of(AttainMoney{1, 2, 3, 4}), "01000000020000000300000004000000"},
      {of(RequestVitemMove()), "00000000ffffffff00000000ffffffff"},
      {of(VitemMovedResult()), "00ff" + zeros(18)},
      {of(ReplyChestVitemInfo{{7}, 1, 100, {{1, 2, 3, 4}}}), "070000000100000064000000010001000000020000000300000004"},
      {of(VitemSellData{3, 1001, 55, 2}), "03000000e90300003700000002"},
      {of(VitemAttribute{.id = 1, .value = -1, .stack = 9, .name = "AB"}),
       "01000000ffffffff000009020041004200" + zeros(4) + none},
      {of(RecipeData()), zeros(10) + "01" + zeros(9) + "0100" + zeros(30) + none + none},
      {of(VitemComposedResult()), "ff" + zeros(17)},
      {of(ImageRequest{1001, ImageType::BIG, 3, "a"}), "e90300000203000000010061" + none},
      {of(ImageData{.id = 5, .authenSerialNumber = 6, .data = {7}}),
       "06000000" + zeros(6) + "ff050000000000010007" + none},
      {of(InventoryReport()), "0000ff000000"},
      {of(Chest::TreasureChest{1, Chest::TreasureChestKind::GOLD, 2, 3, true, false, true, "", day, {}, false}),
       "010000000402000000030100010000" + june + none + "00"},
      {of(Chest::Trading{1, 2, 3, 4, true, "a", day}), "010000000200000003040000000101006100" + june},
      {of(Chest::TreasureChestOperationAck()), "00000000ff"},
  };
  for (const auto& [written, expected] : cases) EXPECT_EQ(written, expected);
}

}  // namespace Va2::User

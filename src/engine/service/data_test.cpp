/*
 * Fixed answers pin the digests, ciphers and packed forms that other programs must agree on, and
 * round trips with random bytes cover sizes around the cipher blocks. The XML cases go from text
 * to tree and back, with broken input expected to end in an Error. The zip and database cases
 * write real files through files::, so they land in the client's folder and may still be there at
 * the next run; the database case empties its table at the end for that reason.
 */
#include <gtest/gtest.h>

#include "engine/core/ref.h"
#include "engine/service/archive.h"
#include "engine/service/crypto.h"
#include "engine/service/database.h"
#include "engine/service/store.h"
#include "engine/service/xml.h"

namespace eng {

TEST(Crypto, KnownAnswers) {
  using namespace crypto;
  EXPECT_EQ(hex(digest(Md5, "abc")), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(hex(digest(Sha1, "abc"), true), "A9993E364706816ABA3E25717850C26C9CD0D89D");
  EXPECT_EQ(hex(digest(Sha256, "")), "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855");
  EXPECT_EQ(hex(hmac(Sha1, "test-key", base64(R"({"a":1})"))), "a7b47113f046793fc55b04d810f839fa5ffc9547");
  EXPECT_EQ(crc32("123456789"), 0xCBF43926u);
  // A checksum can go on from an earlier one: the sum of "12345" passed as `before` of "6789"
  // gives that of "123456789".
  EXPECT_EQ(crc32("6789", crc32("12345")), 0xCBF43926u);
  EXPECT_EQ(crc32(""), 0u);
  const std::string key("\x01\x23\x45\x67\x89\xab\xcd\xef", 8);
  // Eight bytes of text fill a block, so the padding adds a second one. The known answer covers
  // the first block alone, which is 8 bytes or 16 hex digits.
  EXPECT_EQ(hex(encrypt(Des, key, std::string(8, '\0'), std::string("\x4e\x6f\x77\x20\x69\x73\x20\x74"))).substr(0, 16),
            "3fa40e8a984d4815");
  // An empty text still gives one whole block, made of padding.
  EXPECT_EQ(hex(encrypt(Aes, std::string(16, '\0'), std::string(16, '\0'), "")), "0143db63ee66b0cdff9f69917680151e");
  // The text has 31 bytes: 13 plain signs and 6 of three bytes. Filled to 32 and followed by a
  // length of 4 bytes it makes 36, which are 48 signs in base64.
  EXPECT_EQ(base64(encryptXxtea("1234567890", "Hello World! 你好，中国！")),
            "QncB1C0rHQoZ1eRiPM4dsZtRi9pNrp7sqvX76cFXvrrIHXL6");
}

TEST(Crypto, GoesBothWaysAndRefusesWhatDoesNotFit) {
  using namespace crypto;
  // 7 and 8 lie at the edge of a Des block, 15 to 17 at that of an Aes block; a text that ends on
  // the edge gets a whole block of padding.
  for (const size_t size : {0, 1, 7, 8, 15, 16, 17, 1000}) {
    const std::string bytes = random(int(size));
    EXPECT_EQ(fromBase64(base64(bytes)), bytes);
    for (const size_t k : {16, 24, 32})
      EXPECT_EQ(decrypt(Aes, std::string(k, 'k'), std::string(16, 's'),
                        encrypt(Aes, std::string(k, 'k'), std::string(16, 's'), bytes)),
                bytes);
    for (const size_t k : {8, 16, 24})
      EXPECT_EQ(decrypt(Des, std::string(k, 'k'), "startblk", encrypt(Des, std::string(k, 'k'), "startblk", bytes)),
                bytes);
    EXPECT_EQ(decryptXxtea("key", encryptXxtea("key", bytes)), bytes);
    std::string sealed = seal(std::string(32, 'k'), bytes);
    EXPECT_EQ(unseal(std::string(32, 'k'), sealed), bytes);
    // One changed bit is enough to be refused. This holds for size 0 too, so sealed bytes must
    // never be empty.
    sealed.back() ^= 1;
    EXPECT_THROW(unseal(std::string(32, 'k'), sealed), Error);
  }
  EXPECT_THROW(encrypt(Aes, "short", std::string(16, 's'), ""), Error);
  // These are 14 bytes, no multiple of the 16 that an Aes block has.
  EXPECT_THROW(decrypt(Aes, std::string(16, 'k'), std::string(16, 's'), "no whole block"), Error);
  EXPECT_THROW(decryptXxtea("other", encryptXxtea("key", "text")), Error);
  EXPECT_EQ(fromBase64(" YQ==\r\n"), "a");
  // Padding too short, a single sign that holds less than a byte, text after the end, and a sign
  // outside the alphabet.
  for (const char* bad : {"YQ=", "Y", "Y===", "YQ==YQ==", "Y!==", "=", "YQ=a"})
    EXPECT_THROW(fromBase64(bad), Error) << bad;
}

TEST(Xml, IsReadByPath) {
  const Xml x = Xml::parse(
      "\xEF\xBB\xBF<?xml version='1.0'?><G><!-- no --><S Name='A' Port='1'/><S Name='B' Port='2'> x "
      "<i>y</i><![CDATA[<z>]]></S>\n<E/></G>");
  EXPECT_EQ(x.name(), "G");
  EXPECT_EQ(x.find("/G/S[@Name='B']").get("Port"), "2");
  // Paths without a leading slash start at the element itself, here G. The text takes in that of
  // inner elements and CDATA, with blanks kept: " x ", "y" and "<z>".
  EXPECT_EQ(x.find("S[2]").text(), " x y<z>");
  EXPECT_EQ(x.all("//S").size(), 2u);
  EXPECT_EQ(x.children().size(), 3u);
  // What isn't found can be asked further: it finds nothing, and get() falls back to the given
  // value.
  EXPECT_EQ(x.find("/G/None").find("deeper").get("Port", "7"), "7");
  EXPECT_FALSE(x.find("S/@Name"));
  EXPECT_EQ(x.find("S/i").parent().get("Name"), "B");
  EXPECT_THROW(x.find("/G/["), Error);
  EXPECT_THROW(x.find("1 + 1"), Error);
}

TEST(Xml, NamesThePlaceOfAnError) {
  for (const char* bad : {"", "text", "<a>", "<a></b>", "<a b=1/>", "<!-- only -->"})
    EXPECT_THROW(Xml::parse(bad), Error) << bad;
  try {
    Xml::parse("<a>\n  <b></c>\n</a>");
    FAIL();
  } catch (const Error& e) {
    // The second line is two blanks, then <b></c>; column 8 is the c of the closing tag.
    EXPECT_NE(std::string(e.what()).find("line 2, column 8"), std::string::npos) << e.what();
  }
}

TEST(Xml, IsBuiltAndWritten) {
  Xml x = Xml::make("Line");
  x.add("Fish").set("id", "1").set("id", "a<\"b").setText("5 > 4");
  x.add("Gone").remove();
  EXPECT_EQ(Xml::parse(x.write()).find("Fish").get("id"), "a<\"b");
  EXPECT_EQ(Xml::parse(x.write()).text(), "5 > 4");
  EXPECT_EQ(x.children().size(), 1u);
}

TEST(Lzf, UnpacksWhatServersSend) {
  // The first byte, 3, announces 3 + 1 bytes that follow as they are. Zeros are among them, so
  // both strings need their length.
  EXPECT_EQ(lzf::unpack(std::string("\x03\x61\x00\x62\x00", 5)), std::string("a\0b\0", 4));
  const std::string large = std::string(5 << 20, 'x') + crypto::random(1000);
  EXPECT_LT(lzf::pack(large).size(), large.size() / 20);
  // Random bytes can't be made smaller, so they take the other way through pack() than the long
  // run of x.
  for (const std::string& bytes : {large, crypto::random(100000), std::string("x"), std::string()})
    EXPECT_EQ(lzf::unpack(lzf::pack(bytes)), bytes);
  EXPECT_THROW(lzf::unpack(lzf::pack(large), 1 << 20), Error);
  // This refers back to earlier output when nothing has been unpacked yet.
  EXPECT_THROW(lzf::unpack("\xFF\xFF\xFF"), Error);
}

TEST(Zip, UnpacksIntoItsFolderOnly) {
  files::write("down/a.zip", zip::write({{"x/one.txt", "1"}, {"two.txt", std::string(100000, '2')}, {"x..y", ""}}));
  EXPECT_EQ(zip::unpack("down/a.zip", "out"), 3);
  EXPECT_EQ(files::read("out/x/one.txt"), "1");
  EXPECT_EQ(files::size("out/two.txt"), 100000);
  for (const char* bad : {"../up.txt", "x/../../up.txt", "/up.txt", "..\\up.txt", "C:/up.txt", "x/.."}) {
    // The harmless entry comes first, so that a file written before the bad name was noticed would
    // show up below.
    const std::string archive = zip::write({{"first.txt", ""}, {bad, "bad"}});
    files::write("bad.zip", archive);
    EXPECT_THROW(zip::unpack("bad.zip", "out"), Error) << bad;
    EXPECT_THROW(zip::read(archive), Error) << bad;
  }
  // The contents are 1 + 100000 + 0 bytes, one more than the limit.
  EXPECT_THROW(zip::unpack("down/a.zip", "small", 100000), Error);
  EXPECT_FALSE(files::has("out/first.txt") || files::has("small"));
  // The random half keeps the archive longer than 500 bytes, so the changed bit falls into the
  // packed data.
  std::string damaged = zip::write({{"a", std::string(1000, 'a') + crypto::random(1000)}});
  damaged[500] ^= 1;
  EXPECT_THROW(zip::read(damaged), Error);
  EXPECT_THROW(zip::read("no archive"), Error);
}

TEST(Database, KeepsValuesApartFromStatements) {
  const std::string nasty = "'); drop table t; --";
  {
    Database db("logs/VersionState");
    db.run("create table if not exists t (key varchar primary key not null, value varchar)");
    db.run("insert or replace into t values (?, ?)", {nasty, "1"});
    // The column holds text, so the number 2 is stored as "2" and turned back by whole().
    // Replacing leaves one row for this key.
    db.run("insert or replace into t values (?, ?)", {nasty, 2});
    db.run("insert into t (key) values (?)", {std::string("a\0b", 3)});
    EXPECT_THROW(db.run("insert into t (key) values (?)", {nasty}), Error);
    EXPECT_THROW(db.run("select * from none"), Error);
    EXPECT_THROW(db.run("select ?"), Error);
  }
  // The first connection is closed by now, so these rows come from the file.
  Database db("logs/VersionState");
  const auto rows = db.run("select key, value from t order by key");
  ASSERT_EQ(rows.size(), 2u);
  EXPECT_EQ(rows[0].text(0), nasty);
  EXPECT_EQ(rows[0].whole(1), 2);
  EXPECT_EQ(rows[1].text(0).size(), 3u);
  EXPECT_TRUE(rows[1].empty(1));
  // Without this the plain insert above would meet its own key at the next run.
  db.run("delete from t");
  EXPECT_EQ(db.changed(), 2);
  EXPECT_THROW(Database("../outside"), Error);
}

}  // namespace eng

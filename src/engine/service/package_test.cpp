/*
 * Checks package::signer against two stored packages, then against copies with one bit flipped and
 * against files cut, lengthened or never signed. Each case goes through a file in the client's
 * folder, as signer() takes a name.
 */
#include "engine/service/package_test.h"

#include <gtest/gtest.h>

#include "engine/service/package.h"

using namespace eng;

TEST(Package, TellsWhoHasSignedIt) {
  files::write("a.apk", signedPackage("update.apk"));
  EXPECT_EQ(package::signer("a.apk"), kPackageSigner);
  files::write("a.apk", signedPackage("update_ec.apk"));
  EXPECT_EQ(package::signer("a.apk"), "93a74d2491cd987ff78c2bedfa68cadf713434ab9bb8fa74131e353acf10dbba");
}

TEST(Package, IsRefusedWhenAnythingWasChanged) {
  const std::string whole = signedPackage("update.apk");
  const size_t files = 60, block = whole.find("APK Sig Block 42") + 16 - 4096, directory = block + 4096 + 20,
               end = whole.rfind("PK\5\6");
  // Flipping the lowest bit surely changes the byte. The places lie in the files, before and after
  // the signature's mark, in the directory and in the end record.
  for (const size_t at : {files, files + (1 << 20), block + 60, block + 500, block + 1000, directory, end + 10}) {
    std::string changed = whole;
    changed.at(at) = char(changed[at] ^ 1);
    eng::files::write("a.apk", changed);
    EXPECT_THROW(package::signer("a.apk"), package::Untrusted) << at;
  }
  const std::string plain = zip::write({{"words.txt", "Hello"}});
  for (const std::string& other : {std::string(), std::string("no archive"), plain, whole.substr(0, end),
                                   whole + "more", whole.substr(0, 1 << 20) + whole.substr(end)}) {
    eng::files::write("a.apk", other);
    EXPECT_THROW(package::signer("a.apk"), package::Untrusted) << other.size();
  }
}

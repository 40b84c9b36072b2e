#pragma once

namespace tarvello {

/// The parameter with which `BankView` is opened.
enum class BankTabType { Soft = 1, Hard = 2 };

}  // namespace tarvello

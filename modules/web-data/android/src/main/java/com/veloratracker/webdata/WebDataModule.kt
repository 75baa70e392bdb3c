package com.veloratracker.webdata

import android.webkit.CookieManager
import android.webkit.WebStorage
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** What web pages have kept on this phone: all web views of the app share it. */
class WebDataModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("WebData")

    AsyncFunction("forget") {
      CookieManager.getInstance().removeAllCookies(null)
      // Else they would be back if the app ended now.
      CookieManager.getInstance().flush()
      WebStorage.getInstance().deleteAllData()
    }.runOnQueue(Queues.MAIN)
  }
}

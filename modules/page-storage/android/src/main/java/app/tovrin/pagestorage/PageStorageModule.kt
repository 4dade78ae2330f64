package app.tovrin.pagestorage

import android.webkit.CookieManager
import android.webkit.WebStorage
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** What the pages that the app has shown have left on the device. */
class PageStorageModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PageStorage")

    AsyncFunction("clear") {
      CookieManager.getInstance().run {
        removeAllCookies(null)
        flush()
      }
      WebStorage.getInstance().deleteAllData()
    }.runOnQueue(Queues.MAIN)
  }
}

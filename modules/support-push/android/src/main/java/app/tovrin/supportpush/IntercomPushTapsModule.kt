package app.tovrin.supportpush

import android.content.Intent
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

private const val OPENED = "onIntercomNotificationOpened"

class IntercomPushTapsModule : Module() {
  private var isLaunchRead = false

  override fun definition() = ModuleDefinition {
    Name("IntercomPushTaps")

    Events(OPENED)

    AsyncFunction("getInitialNotification") {
      isLaunchRead = true
      appContext.currentActivity?.intent?.takeSupportPush()
    }

    OnNewIntent { report(it) }

    // The app may have gone on running without its screen, which the tap then opened anew.
    OnActivityEntersForeground {
      if (isLaunchRead) report(appContext.currentActivity?.intent)
    }
  }

  private fun report(intent: Intent?) {
    intent?.takeSupportPush()?.let { sendEvent(OPENED, mapOf("data" to it)) }
  }
}

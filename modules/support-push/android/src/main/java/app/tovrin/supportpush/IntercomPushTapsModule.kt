package app.tovrin.supportpush

import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

private const val OPENED = "onIntercomNotificationOpened"

class IntercomPushTapsModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("IntercomPushTaps")

    Events(OPENED)

    AsyncFunction("getInitialNotification") {
      appContext.currentActivity?.intent?.takeSupportPush()
    }

    OnNewIntent { intent ->
      intent.takeSupportPush()?.let { sendEvent(OPENED, it) }
    }
  }
}

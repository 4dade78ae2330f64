package app.tovrin.marketingevents

import android.content.Context
import android.content.pm.PackageManager
import com.tiktok.TikTokBusinessSdk
import com.tiktok.appevents.base.TTBaseEvent
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.launch
import org.json.JSONObject

private class Account(val appId: String, val accessToken: String)

/** TikTok's SDK, started with the account in the manifest. It wants to live on the main thread. */
class TikTokEventsModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  private val account by lazy { readAccount(context) }
  private var initState = "initializing"
  private var initError: String? = null

  override fun definition() = ModuleDefinition {
    Name("TikTokEvents")

    OnCreate {
      account?.let { onMain { start(it) } }
    }

    Function("isConfigured") {
      account != null
    }

    Function("trackEvent") { name: String, parameters: Map<String, Any>, eventId: String ->
      onMain { TikTokBusinessSdk.trackTTEvent(TTBaseEvent(name, JSONObject(parameters), eventId)) }
    }

    Function("getDiagnostics") {
      mapOf(
        "available" to true,
        "initialized" to TikTokBusinessSdk.isInitialized(),
        "initState" to initState,
        "initError" to initError,
        "appId" to context.packageName,
        "ttAppId" to account?.appId,
        "accessTokenPresent" to (account != null)
      )
    }
  }

  private fun onMain(work: () -> Unit) {
    appContext.mainQueue.launch {
      try {
        work()
      } catch (cause: Exception) {
        initError = cause.message
      }
    }
  }

  private fun start(account: Account) {
    try {
      initialize(account)
    } catch (cause: Exception) {
      initState = "failed"
      throw cause
    }
  }

  private fun initialize(account: Account) {
    // Installs and launches are counted by the attribution service, and nobody watches touches.
    val config = TikTokBusinessSdk.TTConfig(context, account.accessToken)
      .setAppId(context.packageName)
      .setTTAppId(account.appId)
      .disableAutoEvents()
      .disableAutoEnhancedDataPostbackEvent()
    TikTokBusinessSdk.initializeSdk(
      config,
      object : TikTokBusinessSdk.TTInitCallback {
        override fun success() {
          initState = "initialized"
        }

        override fun fail(code: Int, message: String?) {
          initState = "failed"
          initError = "$code $message"
        }
      }
    )
  }
}

private fun readAccount(context: Context): Account? {
  val settings = context.packageManager
    .getApplicationInfo(context.packageName, PackageManager.GET_META_DATA)
    .metaData
  return Account(
    appId = settings?.getString("TIKTOK_APP_ID") ?: return null,
    accessToken = settings.getString("TIKTOK_ACCESS_TOKEN") ?: return null
  )
}

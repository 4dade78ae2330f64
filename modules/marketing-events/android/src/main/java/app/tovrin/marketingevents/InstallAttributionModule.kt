package app.tovrin.marketingevents

import android.content.Context
import com.android.installreferrer.api.InstallReferrerClient
import com.android.installreferrer.api.InstallReferrerClient.InstallReferrerResponse
import com.android.installreferrer.api.InstallReferrerStateListener
import com.android.installreferrer.api.ReferrerDetails
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.suspendCancellableCoroutine

class InstallAttributionModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("InstallAttribution")

    AsyncFunction("getInstallReferrer") Coroutine { ->
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      val details = askStore(context)
      mapOf(
        "installReferrer" to details.installReferrer,
        "referrerClickTimestampSeconds" to details.referrerClickTimestampSeconds,
        "installBeginTimestampSeconds" to details.installBeginTimestampSeconds
      )
    }
  }
}

private suspend fun askStore(context: Context): ReferrerDetails =
  suspendCancellableCoroutine { answer ->
    val store = InstallReferrerClient.newBuilder(context).build()
    store.startConnection(object : InstallReferrerStateListener {
      override fun onInstallReferrerSetupFinished(responseCode: Int) {
        val details = runCatching {
          check(responseCode == InstallReferrerResponse.OK) { "The store answered $responseCode" }
          store.installReferrer
        }
        store.endConnection()
        if (answer.isActive) answer.resumeWith(details)
      }

      override fun onInstallReferrerServiceDisconnected() {
        val failure = IllegalStateException("The store hung up")
        if (answer.isActive) answer.resumeWith(Result.failure(failure))
      }
    })
  }

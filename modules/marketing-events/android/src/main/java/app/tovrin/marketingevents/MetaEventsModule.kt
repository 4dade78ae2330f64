package app.tovrin.marketingevents

import android.content.Context
import android.os.Bundle
import com.facebook.FacebookSdk
import com.facebook.appevents.AppEventsLogger
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import expo.modules.kotlin.records.Field
import expo.modules.kotlin.records.Record

class MetaUserDetails : Record {
  @Field val userId: String = ""
  @Field val firstName: String? = null
  @Field val lastName: String? = null
  @Field val phone: String? = null
  @Field val country: String? = null
  @Field val email: String? = null
}

/** Meta's SDK starts by itself with the account in the manifest, and stays off without one. */
class MetaEventsModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  private val logger by lazy { AppEventsLogger.newLogger(context) }

  override fun definition() = ModuleDefinition {
    Name("MetaEvents")

    Function("isConfigured") {
      FacebookSdk.isInitialized()
    }

    Function("logEvent") { name: String, parameters: Map<String, Any>, eventId: String ->
      val bundle = Bundle()
      for ((key, value) in parameters) {
        if (value is Number) bundle.putDouble(key, value.toDouble())
        else bundle.putString(key, value.toString())
      }
      bundle.putString("event_id", eventId)
      logger.logEvent(name, bundle)
    }

    Function("setUserData") { details: MetaUserDetails ->
      // The SDK adds to what it knows, and the last student may have told more.
      AppEventsLogger.clearUserData()
      AppEventsLogger.setUserID(details.userId)
      AppEventsLogger.setUserData(
        details.email,
        details.firstName,
        details.lastName,
        details.phone,
        null,
        null,
        null,
        null,
        null,
        details.country
      )
    }

    Function("clearUserData") {
      AppEventsLogger.clearUserID()
      AppEventsLogger.clearUserData()
    }

    Function("flush") {
      logger.flush()
    }

    Function("getDiagnostics") {
      mapOf(
        "available" to true,
        "appId" to FacebookSdk.getApplicationId(),
        "clientTokenPresent" to runCatching { FacebookSdk.getClientToken() }.isSuccess,
        "sdkInitialized" to true,
        "initState" to "initialized",
        "autoLogAppEventsEnabled" to FacebookSdk.getAutoLogAppEventsEnabled(),
        "advertiserIDCollectionEnabled" to FacebookSdk.getAdvertiserIDCollectionEnabled(),
        "anonymousId" to AppEventsLogger.getAnonymousAppDeviceGUID(context),
        "userId" to AppEventsLogger.getUserID(),
        "userData" to AppEventsLogger.getUserData()
      )
    }
  }
}

package app.tovrin.legacysession

import android.content.Context
import android.content.SharedPreferences
import android.content.pm.PackageManager
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/**
 * The session token of the earlier app that this one was installed over. The manifest names the
 * preferences file and the key that hold it; in a build that names none, both calls throw.
 */
class LegacySessionModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  private fun setting(name: String): String {
    val app = context.packageManager.getApplicationInfo(context.packageName, PackageManager.GET_META_DATA)
    return app.metaData?.getString("LEGACY_SESSION_$name")
      ?: throw IllegalStateException("The manifest has no LEGACY_SESSION_$name")
  }

  private val preferences: SharedPreferences
    get() = context.getSharedPreferences(setting("FILE"), Context.MODE_PRIVATE)

  override fun definition() = ModuleDefinition {
    Name("LegacySession")

    Function("readLegacyToken") {
      preferences.getString(setting("KEY"), null)
    }

    Function("clearLegacyToken") {
      preferences.edit().remove(setting("KEY")).commit()
    }
  }
}

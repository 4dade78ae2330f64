package app.tovrin.supportpush

import android.content.Intent
import android.os.Bundle
import com.google.firebase.messaging.RemoteMessage

private const val ID = "supportPushId"
private const val DATA = "supportPushData"

internal fun Intent.putSupportPush(push: RemoteMessage): Intent {
  val data = Bundle()
  for ((key, value) in push.data) data.putString(key, value)
  return putExtra(ID, push.messageId).putExtra(DATA, data)
}

/** The push whose tap made this intent, once. The list of recent apps starts an old intent again. */
internal fun Intent.takeSupportPush(): Map<String, Any?>? {
  val data = getBundleExtra(DATA) ?: return null
  removeExtra(DATA)
  if (flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0) return null
  return mapOf(
    "id" to getStringExtra(ID),
    "data" to data.keySet().associateWith { data.getString(it) }
  )
}

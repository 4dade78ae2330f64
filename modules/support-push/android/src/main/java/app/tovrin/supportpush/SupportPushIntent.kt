package app.tovrin.supportpush

import android.content.Intent
import android.os.Bundle

private const val EXTRA = "supportPush"

internal fun Intent.putSupportPush(push: Map<String, String>): Intent {
  val extra = Bundle()
  for ((key, value) in push) extra.putString(key, value)
  return putExtra(EXTRA, extra)
}

/** The push whose tap made this intent, once. The list of recent apps starts an old intent again. */
internal fun Intent.takeSupportPush(): Map<String, String?>? {
  val push = getBundleExtra(EXTRA) ?: return null
  removeExtra(EXTRA)
  if (flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0) return null
  return push.keySet().associateWith { push.getString(it) }
}

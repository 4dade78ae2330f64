package app.tovrin.supportpush

import android.app.PendingIntent
import androidx.core.app.NotificationChannelCompat
import androidx.core.app.NotificationCompat
import androidx.core.app.NotificationManagerCompat
import com.google.firebase.messaging.RemoteMessage
import io.invertase.firebase.common.SharedUtils
import io.invertase.firebase.messaging.ReactNativeFirebaseMessagingService

/** The app creates it with a name in its own language; firebase.json names it as well. */
private const val CHANNEL = "push_channel_service"

/**
 * Shows what the support team writes while the app is away. The messenger's SDK would show it too,
 * but a tap would then close the screens that are open and tell the app nothing.
 */
class SupportPushService : ReactNativeFirebaseMessagingService() {
  override fun onMessageReceived(message: RemoteMessage) {
    super.onMessageReceived(message)
    // An app that is in front shows a banner of its own.
    if (isSupportPush(message.data) && !SharedUtils.isAppInForeground(this)) show(message)
  }

  private fun show(message: RemoteMessage) {
    val push = message.data
    val title = push.firstText("title", "author_name", "app_name")
    val body = push.firstText("message", "body")
    if (title == null && body == null) return

    val conversation = push.firstText("conversation_id", "icm_cid") ?: ""
    val notification = NotificationCompat.Builder(this, CHANNEL)
      .setSmallIcon(R.drawable.notification_icon)
      .setContentTitle(title)
      .setContentText(body)
      .setStyle(NotificationCompat.BigTextStyle().bigText(body))
      .setPriority(NotificationCompat.PRIORITY_HIGH)
      .setDefaults(NotificationCompat.DEFAULT_ALL)
      .setContentIntent(openingWith(message, conversation.hashCode()))
      .setAutoCancel(true)
      .build()
    val notifications = NotificationManagerCompat.from(this)
    ensureChannel(notifications)
    // The conversation's next message takes the place of this one.
    notifications.notify("support:$conversation", 0, notification)
  }

  private fun openingWith(message: RemoteMessage, requestCode: Int): PendingIntent? {
    val launch = packageManager.getLaunchIntentForPackage(packageName) ?: return null
    val flags = PendingIntent.FLAG_UPDATE_CURRENT or PendingIntent.FLAG_IMMUTABLE
    return PendingIntent.getActivity(this, requestCode, launch.putSupportPush(message), flags)
  }

  /** A message may come before the app has run for the first time since it was updated. */
  private fun ensureChannel(notifications: NotificationManagerCompat) {
    if (notifications.getNotificationChannelCompat(CHANNEL) != null) return
    val importance = NotificationManagerCompat.IMPORTANCE_HIGH
    notifications.createNotificationChannel(
      NotificationChannelCompat.Builder(CHANNEL, importance)
        .setName(applicationInfo.loadLabel(packageManager))
        .build()
    )
  }
}

private fun isSupportPush(push: Map<String, String>): Boolean =
  push.firstText("intercom_push_type") != null &&
    (push.firstText("receiver") ?: "intercom_sdk") == "intercom_sdk"

private fun Map<String, String>.firstText(vararg keys: String): String? =
  keys.firstNotNullOfOrNull { key -> get(key)?.trim()?.ifEmpty { null } }

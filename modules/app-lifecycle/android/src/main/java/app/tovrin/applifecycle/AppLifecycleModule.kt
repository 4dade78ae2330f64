package app.tovrin.applifecycle

import android.os.Handler
import android.os.Looper
import androidx.lifecycle.Lifecycle
import androidx.lifecycle.LifecycleEventObserver
import androidx.lifecycle.ProcessLifecycleOwner
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.launch

private const val CHANGE = "onPhaseChange"

/**
 * Tells when the app leaves the screen and comes back. A question of the system that lies over the
 * app, as for a permission, only pauses its screen and doesn't count.
 */
class AppLifecycleModule : Module() {
  private val lifecycle = ProcessLifecycleOwner.get().lifecycle

  private val observer = LifecycleEventObserver { _, event ->
    when (event) {
      Lifecycle.Event.ON_START -> sendEvent(CHANGE, mapOf("phase" to "foreground"))
      Lifecycle.Event.ON_STOP -> sendEvent(CHANGE, mapOf("phase" to "background"))
      else -> Unit
    }
  }

  override fun definition() = ModuleDefinition {
    Name("AppLifecycle")

    Events(CHANGE)

    Function("isInBackground") {
      !lifecycle.currentState.isAtLeast(Lifecycle.State.STARTED)
    }

    OnCreate {
      appContext.mainQueue.launch { lifecycle.addObserver(observer) }
    }

    OnDestroy {
      // The module's own queue ends before it would come to this.
      Handler(Looper.getMainLooper()).post { lifecycle.removeObserver(observer) }
    }
  }
}

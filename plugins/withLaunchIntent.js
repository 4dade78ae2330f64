const { withMainActivity } = require('expo/config-plugins');
const { insertLines, BEFORE, AFTER } = require('./insertLines');

/**
 * Android brings an app that it has ended back with the link that once started it, and hands a new
 * link over before any script can hear of it. The scripts ask for the one that they start with.
 */
module.exports = (config) =>
  withMainActivity(config, (activity) => {
    insertLines(activity.modResults, 'old-link', /super\.onCreate\(/, BEFORE, [
      '    val history = android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY',
      '    if (savedInstanceState != null || intent.flags and history != 0) intent.data = null',
    ]);
    insertLines(activity.modResults, 'new-link', /class MainActivity/, AFTER, [
      '  override fun onNewIntent(intent: android.content.Intent) {',
      '    super.onNewIntent(intent)',
      '    setIntent(intent)',
      '  }',
    ]);
    return activity;
  });

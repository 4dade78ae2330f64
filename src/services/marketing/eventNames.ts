export const META_EVENTS = {
  completeRegistration: 'fb_mobile_complete_registration',
  achievementUnlocked: 'fb_mobile_achievement_unlocked',
} as const;

export const TIKTOK_EVENTS = {
  registration: 'Registration',
  login: 'Login',
  unlockAchievement: 'UnlockAchievement',
} as const;

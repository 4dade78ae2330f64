export const authMutationKeys = {
  google: ['auth', 'google'],
  apple: ['auth', 'apple'],
  logout: ['auth', 'logout'],
} as const;

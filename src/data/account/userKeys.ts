export const userKeys = {
  all: ['user'] as const,
  current: () => [...userKeys.all, 'current'] as const,
  studentProfile: () => [...userKeys.all, 'studentProfile'] as const,
  studentMe: () => [...userKeys.all, 'studentMe'] as const,
};

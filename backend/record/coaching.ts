/** Date and time in the country's wall clock, without a zone. */
const wallClock = (daysAgo: number, time: string) =>
  `${new Date(Date.now() - daysAgo * 86_400_000).toISOString().slice(0, 10)}T${time}:00`;

export const lastCoachingSession = () => ({
  id: 8101,
  start: wallClock(2, '17:00'),
  end: wallClock(2, '17:40'),
  coach: { first_name: 'Selin', last_name: 'Korkmaz', picture: null },
  summary: 'Haftalık planı gözden geçirdik. Fizikte **vektörler** tekrar edilecek.',
  rating: null as number | null,
  evaluable: true,
  duration_seconds: 2400,
  homework: { rate: 75 },
});

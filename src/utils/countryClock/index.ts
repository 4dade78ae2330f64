export { localDayKey as dayKey, localDayKey as toIsoDate } from '@/utils/localDayKey';
export {
  type CountryClock,
  calendarDay,
  countryClockKey,
  countryNow,
  countryToday,
  resolveCountryClock,
} from './clock';
export {
  type CountryWeek,
  dateFromDayKey,
  dayCellA11yLabel,
  daysOfWeek,
  getISOWeekNumber,
  isWithinLocalWeek,
  isWithinWeek,
  mondayOf,
  resolvePendingSelectedDay,
  resolveSelectedDay,
  shiftDayKey,
  startOfWeek,
  weekdayIndex,
} from './days';
export { parseCountryWallClock, zoneOffsetMinutesAt, zoneWallClock } from './wallClock';

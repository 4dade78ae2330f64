import { buildAnalyticsTraits } from './analytics/traits';
import { buildCleverTapProfile } from './clevertap/attributes';
import { buildIntercomAttributes } from './intercom/attributes';
import { buildMetaUserDetails } from './marketing/metaUserData';
import { newcomer, student } from './studentProfile.fixture';

const builders = [
  buildAnalyticsTraits,
  buildCleverTapProfile,
  buildIntercomAttributes,
  (profile: typeof student) => buildMetaUserDetails(profile, null, { emailTrusted: true }),
];

it('tells each partner about a student in its own words', () => {
  expect(buildAnalyticsTraits(student)).toEqual({
    user_id: '42',
    first_name: 'Ada',
    grade: '11',
    country_code: 90,
    phone_number: ' 555 010 20 30 ',
    path: 'TYT, AYT',
    path_group: 'Sayısal',
  });
  expect(buildCleverTapProfile(student)).toEqual({
    userId: '42',
    profile: {
      Identity: '42',
      Name: 'Ada Yıldız',
      first_name: 'Ada',
      logged_in: true,
      country_code: '90',
      path: 'TYT, AYT',
      path_group: 'Sayısal',
    },
  });
  expect(buildIntercomAttributes(student)?.attributes).toEqual({
    userId: '42',
    email: 'ada@tovrin.test',
    name: 'Ada Yıldız',
    phone: ' 555 010 20 30 ',
    languageOverride: 'tr',
    customAttributes: { student_id: 12, grade: '11', country_code: '+90', app_type: 'vyo' },
  });
  expect(
    buildMetaUserDetails(student, { email: ' ada@tovrin.test ' }, { emailTrusted: true }),
  ).toEqual({
    userId: '42',
    firstName: 'Ada',
    lastName: 'Yıldız',
    phone: '905550102030',
    country: 'tr',
    email: 'ada@tovrin.test',
  });
});

it('leaves out what is not known', () => {
  expect(buildAnalyticsTraits(newcomer)).toEqual({ user_id: '43' });
  expect(buildCleverTapProfile(newcomer)?.profile).toEqual({ Identity: '43', logged_in: true });
  expect(buildIntercomAttributes(newcomer)?.attributes).toEqual({
    userId: '43',
    languageOverride: 'en',
    customAttributes: { student_id: 13, grade: '', app_type: 'vyo' },
  });
  const onlyCountryCode = { ...newcomer, phone_number: { number: ' ', country_code: '+90' } };
  expect(
    buildMetaUserDetails(onlyCountryCode, { email: 'a@b.test' }, { emailTrusted: false }),
  ).toEqual({ userId: '43' });
});

it('tells nobody about a student without a usable id', () => {
  for (const build of builders) expect(build({ ...student, user_id: '  ' })).toBeNull();
  for (const build of builders.slice(0, 3)) {
    expect(build({ ...student, user_id: 'null' })).toBeNull();
  }
});

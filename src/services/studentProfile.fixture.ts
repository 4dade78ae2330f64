import type { StudentProfile } from './studentProfile';

export const student: StudentProfile = {
  id: 12,
  user_id: ' 42 ',
  email: 'ada@tovrin.test',
  first_name: 'Ada',
  last_name: 'Yıldız',
  grade: '11',
  phone_number: { number: ' 555 010 20 30 ', country_code: '+90' },
  country: { code: 90, iso_code: 'TR', language: 'tr' },
  paths: [{ name: 'TYT' }, { name: '' }, { name: 'AYT' }],
  path_group: { name: 'Sayısal' },
};

/** The least the server knows of somebody who has just signed up. */
export const newcomer: StudentProfile = {
  id: 13,
  user_id: '43',
  email: '',
  first_name: '',
  last_name: '',
  grade: '',
  phone_number: null,
  country: null,
  paths: [],
  path_group: null,
};

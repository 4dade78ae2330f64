export type Named = { id: number; name: string };
type Exam = Named & { tracks?: Named[] };
type Grade = Named & { exams?: Exam[] };
export type Level = Named & { grades?: Grade[]; exams?: Exam[] };

export type Country = {
  id: number;
  country_name: string;
  iso_code: string;
  code: string;
  language: string;
  flag: string;
  timezone: string;
};

const yks: Exam = {
  id: 31,
  name: 'YKS (TYT + AYT)',
  tracks: [
    { id: 311, name: 'Sayısal' },
    { id: 312, name: 'Eşit Ağırlık' },
    { id: 313, name: 'Sözel' },
    { id: 314, name: 'Yabancı Dil' },
  ],
};

// Between them the levels have every shape that there is: choices of the level, of the grade, or none.
const tyt: Exam = { id: 32, name: 'Yalnızca TYT' };

const turkishLevels: Level[] = [
  {
    id: 5,
    name: 'İlkokul',
    grades: [
      { id: 51, name: '1. Sınıf' },
      { id: 52, name: '2. Sınıf' },
      { id: 53, name: '3. Sınıf' },
      { id: 54, name: '4. Sınıf', exams: [{ id: 55, name: 'Bursluluk (İOKBS)' }] },
    ],
    // Wins over the grades' own: at this age nobody is asked.
    exams: [],
  },
  {
    id: 1,
    name: 'Ortaokul',
    grades: [
      { id: 15, name: '5. Sınıf' },
      { id: 16, name: '6. Sınıf' },
      { id: 17, name: '7. Sınıf' },
      { id: 18, name: '8. Sınıf', exams: [{ id: 21, name: 'LGS' }] },
    ],
  },
  {
    id: 2,
    name: 'Lise',
    grades: [
      { id: 19, name: '9. Sınıf' },
      { id: 110, name: '10. Sınıf' },
      { id: 111, name: '11. Sınıf' },
      { id: 112, name: '12. Sınıf' },
    ],
    exams: [yks, tyt],
  },
  { id: 3, name: 'Mezun', exams: [yks, tyt] },
  { id: 6, name: 'Üniversite' },
];

const otherLevels: Level[] = [
  {
    id: 4,
    name: 'Secondary school',
    grades: [9, 10, 11, 12].map((grade) => ({ id: 400 + grade, name: `Grade ${grade}` })),
    exams: [
      { id: 41, name: 'SAT' },
      {
        id: 42,
        name: 'IGCSE',
        tracks: [
          { id: 421, name: 'Science' },
          { id: 422, name: 'Arts' },
        ],
      },
    ],
  },
];

const row = (
  id: number,
  iso_code: string,
  country_name: string,
  code: string,
  language: string,
  flag: string,
  timezone: string,
): Country => ({ id, iso_code, country_name, code, language, flag, timezone });

export const turkey = row(1, 'TR', 'Türkiye', '90', 'tr', '🇹🇷', 'Europe/Istanbul');

export const countries: Country[] = [
  turkey,
  row(2, 'AE', 'United Arab Emirates', '971', 'en', '🇦🇪', 'Asia/Dubai'),
  row(3, 'EG', 'Egypt', '20', 'en', '🇪🇬', 'Africa/Cairo'),
  row(4, 'GB', 'United Kingdom', '44', 'en', '🇬🇧', 'Europe/London'),
  row(5, 'US', 'United States', '1', 'en', '🇺🇸', 'America/New_York'),
  row(6, 'DE', 'Germany', '49', 'de', '🇩🇪', 'Europe/Berlin'),
];

export const levelsOf = (country: Country): Level[] =>
  country === turkey ? turkishLevels : otherLevels;

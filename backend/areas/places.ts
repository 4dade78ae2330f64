import { refuse } from '../answers';
import { countries, levelsOf, turkey } from '../countries';
import type { Area } from '../world';

/** Countries with what can be studied there, and where the request comes from. */
export const places: Area = (api) => {
  api.get('/geoip/', (c) =>
    c.json({ iso_code: turkey.iso_code, country_name: turkey.country_name }),
  );

  api.get('/api/country/v1/:isoCode', (c) => {
    const country = countries.find((entry) => entry.iso_code === c.req.param('isoCode'));
    if (!country) return refuse(404, 'country_not_found', 'This country is not known.');
    const template = { id: country.id, levels: levelsOf(country) };
    return c.json({ ...country, education_template: template });
  });
};

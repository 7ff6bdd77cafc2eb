import { readFileSync } from 'node:fs';

export interface Area {
  id: number;
  code: string;
  name: string;
  /** Of the area around it. */
  parent: number;
}

export const vietnam = 241;
export const provinces: Area[] = [];
export const districts: Area[] = [];
export const wards: Area[] = [];

const area = (id: number, name: string, parent: number): Area => ({
  id,
  code: String(id).padStart(2, '0'),
  name,
  parent,
});

/** "Bến Nghé" of a town is a "phường", that of a country district a "xã"; some names say it themselves. */
function wardName(name: string, district: string) {
  if (/^(Phường|Xã|Thị trấn) /.test(name)) return name;
  return `${district.startsWith('Huyện') ? 'Xã' : 'Phường'} ${name}`;
}

// The file names a province with its number, and under it each district with its wards. Not all of them have any.
for (const block of readFileSync(new URL('./areas.txt', import.meta.url), 'utf8')
  .trim()
  .split('\n\n')) {
  const [heading = '', ...lines] = block.split('\n');
  const [, number, province = ''] = /^(\d+) (.+)$/.exec(heading) ?? [];
  provinces.push(area(Number(number), province, vietnam));
  for (const [place, line] of lines.entries()) {
    const [district = '', names] = line.split(': ');
    const id = Number(number) * 100 + place + 1;
    districts.push(area(id, district, Number(number)));
    const found = names?.split(', ').map((name, index) => area(id * 100 + index + 1, wardName(name, district), id));
    wards.push(...(found ?? []));
  }
}

function find(areas: Area[], name: string, parent: number) {
  const found = areas.find((one) => one.name === name && one.parent === parent);
  if (!found) throw new Error(`There is no ${name} in ${parent}`);
  return found.id;
}

/** An area and its numbers, as a customer's record holds them. */
export function homeIn(province: string, district: string, ward: string) {
  const province_id = find(provinces, province, vietnam);
  const district_id = find(districts, district, province_id);
  const ward_id = find(wards, ward, district_id);
  return {
    country_id: String(vietnam),
    province_id: String(province_id),
    district_id: String(district_id),
    ward_id: String(ward_id),
    country: 'Việt Nam',
    province,
    district,
    ward,
  };
}

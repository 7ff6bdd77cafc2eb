import { removeDiacritics } from '../../util/utils.ts';

/** A country or territory with its own dialling code. */
export class Country {
  /** In the country's own language. */
  readonly name: string;
  /** ISO 3166-1, two capitals. */
  readonly code: string;
  /** With its plus sign. */
  readonly dialCode: string;

  constructor({ name, code, dial_code }: { name: string; code: string; dial_code: string }) {
    this.name = name;
    this.code = code;
    this.dialCode = dial_code;
  }

  get flag() {
    return `flags/${this.code.toLowerCase()}.png`;
  }

  get longName() {
    return `${this.dialCode} ${this.name}`;
  }
}

let countries: readonly Country[] | undefined;

export async function loadCountries() {
  countries ??= (await import('./countries.json')).default.map((entry) => new Country(entry));
  return countries;
}

const plain = (text: string) => removeDiacritics(text).toUpperCase();

export function searchCountries(all: readonly Country[], text: string) {
  const wanted = plain(text.trim());
  return all.filter(({ code, dialCode, name }) => [code, dialCode, plain(name)].some((part) => part.includes(wanted)));
}

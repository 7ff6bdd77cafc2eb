import { isMap, type JsonMap } from './data_mix.ts';

/** How one entry of a server's record is read and written. */
export interface Field<T> {
  readonly key: string;
  /** The value, or undefined when it is missing or of another type. */
  parse(raw: unknown): T | undefined;
  start(): T;
  write(value: T): unknown;
}

type Fields = Record<string, Field<unknown>>;
type Values<F> = { -readonly [K in keyof F]: F[K] extends Field<infer T> ? T : never };

interface Written {
  toJson(): JsonMap;
}

export interface Model<T> {
  new (json?: unknown): T;
  /** Whether the answer's body matters; a call that only asks "done?" goes by the status. */
  readonly reads: boolean;
  /** The JSON holds one of the record's fields. */
  knows(json: JsonMap): boolean;
}

/**
 * The base class of a record, made from its table of JSON keys. Reading never fails: each field has a default for what
 * is missing or mistyped, and anything that isn't a JSON object reads as an empty one.
 */
export function model<const F extends { [K in keyof F]: Field<unknown> }>(fields: F) {
  const table = Object.entries(fields as Fields);
  class Record {
    static readonly reads = table.length > 0;

    static knows(json: JsonMap) {
      return table.some(([, { key }]) => key === '' || key in json);
    }

    constructor(json?: unknown) {
      const source = isMap(json) ? json : {};
      for (const [name, field] of table) {
        const value = field.parse(field.key === '' ? source : source[field.key]) ?? field.start();
        Object.defineProperty(this, name, { value, writable: true, enumerable: true, configurable: true });
      }
    }

    toJson() {
      const json: JsonMap = {};
      for (const [name, field] of table) {
        const value = (this as JsonMap)[name];
        if (value !== undefined) json[field.key] = field.write(value);
      }
      return json;
    }

    /** `JSON.stringify(record)` writes the server's keys too. */
    toJSON() {
      return this.toJson();
    }
  }
  return Record as unknown as Model<Values<F> & Written>;
}

function field<T>(
  key: string,
  start: () => T,
  parse: (raw: unknown) => T | undefined,
  write = (value: T): unknown => value,
) {
  return { key, start, parse, write } as Field<T>;
}

const typed =
  <T>(test: (raw: unknown) => boolean) =>
  (raw: unknown) =>
    test(raw) ? (raw as T) : undefined;

export const int = (key: string, start = 0) => field<number>(key, () => start, typed(Number.isInteger));
export const real = (key: string, start = 0) => field<number>(key, () => start, typed(Number.isFinite));
export const text = (key: string, start = '') =>
  field<string>(
    key,
    () => start,
    typed((raw) => typeof raw === 'string'),
  );
export const flag = (key: string, start = false) =>
  field<boolean>(
    key,
    () => start,
    typed((raw) => typeof raw === 'boolean'),
  );
export const json = (key: string) => field<JsonMap>(key, () => ({}), typed(isMap));
/** Any value as the server sent it. */
export const any = (key: string) =>
  field<unknown>(
    key,
    () => undefined,
    (raw) => raw ?? undefined,
  );
/** A list as the server sent it. */
export const list = (key: string) => field<readonly unknown[]>(key, () => [], typed(Array.isArray));
/** The whole record as the server sent it. */
export const whole = () => field<JsonMap>('', () => ({}), typed(isMap));

/** A list of texts; a list that holds anything else isn't one. */
export const texts = (key: string, start: readonly string[] = []) =>
  field<readonly string[]>(
    key,
    () => start,
    typed((raw) => Array.isArray(raw) && raw.every((entry) => typeof entry === 'string')),
  );

const written = (value: unknown) => (value as Written).toJson();

export const one = <T>(key: string, record: () => new (json?: unknown) => T) =>
  field<T>(
    key,
    () => new (record())(),
    (raw) => (isMap(raw) ? new (record())(raw) : undefined),
    written,
  );

/** A list of records; entries that aren't JSON objects are skipped. */
export const many = <T>(key: string, record: () => new (json?: unknown) => T) =>
  field<T[]>(
    key,
    () => [],
    (raw) => (Array.isArray(raw) ? raw.filter(isMap).map((entry) => new (record())(entry)) : undefined),
    (list) => list.map(written),
  );

/** The field without a default: undefined tells "not there" apart from 0, "" or an empty record. */
export const maybe = <T>(of: Field<T>) => ({ ...of, start: () => undefined }) as Field<T | undefined>;

/** The answer to a call whose body nobody reads. */
export class BaseModel extends model({}) {}

/** An answer that its caller reads by itself. */
export class BaseDataModel extends model({ data: whole() }) {}

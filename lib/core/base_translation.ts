import { TextTable } from './translations.ts';

type Capital<T extends string> = T extends `${infer Head}_${infer Tail}`
  ? `${Capitalize<Head>}${Capital<Tail>}`
  : Capitalize<T>;
type Camel<T extends string> = T extends `${infer Head}_${infer Tail}` ? `${Head}${Capital<Tail>}` : T;

/** "thank_for_purchase" is read as `$thankForPurchase`; texts with placeholders take their values. */
type Texts<Key extends string, WithArgs extends Key> = {
  readonly [K in Exclude<Key, WithArgs> as `$${Camel<K>}`]: string;
} & {
  readonly [K in WithArgs as `$${Camel<K>}`]: (args: readonly string[]) => string;
};

type Translation<Key extends string, WithArgs extends Key = never> = Texts<Key, WithArgs> & {
  readonly table: TextTable;
  get(key: Key, args?: readonly unknown[]): string;
};

/**
 * A module's text table. Its keys are typed from the Vietnamese file, so a missing text doesn't compile; `withArgs` are
 * the texts with placeholders.
 */
export const translation =
  <Key extends string>(module: string) =>
  <const WithArgs extends Key = never>(...withArgs: readonly WithArgs[]) => {
    const table = new TextTable(module);
    const own = { table, get: (key: string, args?: readonly unknown[]) => table.get(key, args) };
    return new Proxy(own as unknown as Translation<Key, WithArgs>, {
      get(target, name) {
        if (typeof name !== 'string' || !name.startsWith('$')) return Reflect.get(target, name);
        const key = table.keyOf(name.slice(1));
        if ((withArgs as readonly string[]).includes(key)) return (args: readonly string[]) => table.get(key, args);
        return table.get(key);
      },
    });
  };

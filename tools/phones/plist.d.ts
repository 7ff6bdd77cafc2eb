declare module 'plist' {
  type Value = string | number | boolean | Value[] | { [key: string]: Value };
  export function parse(text: string): Value;
  export function build(value: Value): string;
}

import { existsSync, globSync, readFileSync } from 'node:fs';
import { DOMParser } from '@xmldom/xmldom';
import { android, ios } from './project.ts';

const read = (file: string) => readFileSync(file, 'utf8');

function* unreadable(files: string[]) {
  const onError = (_level: string, message: string) => {
    throw new Error(message);
  };
  for (const file of files) {
    try {
      new DOMParser({ onError }).parseFromString(read(file), 'text/xml');
    } catch (error) {
      yield `${file}: ${(error as Error).message}`;
    }
  }
}

const resource = /@((?:string|color|style|drawable|mipmap|xml|layout)\/[\w.]+)/g;

/** Resources that something names and neither the app nor a plug-in has. */
function* lostResources(files: string[]) {
  const folders = globSync(['node_modules/{*,@*/*}/{android,capacitor}/src/main/res', `${android}app/src/main/res`]);
  // These come from libraries that Gradle fetches.
  const known = new Set(['style/Theme.SplashScreen']);
  for (const file of globSync(folders.map((folder) => `${folder}/**/*.*`))) {
    const [, type, name] = /res[\\/]([a-z]+)[^\\/]*[\\/]([^\\/.]+)\./.exec(file) ?? [];
    known.add(`${type}/${name}`);
    if (type !== 'values') continue;
    for (const [, kind, value] of read(file).matchAll(/<(string|color|style)\b[^>]*name="([^"]+)"/g))
      known.add(`${kind}/${value}`);
  }
  for (const file of files)
    for (const [, name] of read(file).matchAll(resource)) if (!known.has(name!)) yield `${file} names @${name}`;
}

/** Entries and files that the Xcode project names and that aren't there. */
function* lostEntries() {
  const file = `${ios}App.xcodeproj/project.pbxproj`;
  const text = read(file);
  const entries = new Set([...text.matchAll(/^\t\t([0-9A-F]{24})\b.* = \{/gm)].map(([, id]) => id));
  for (const [id] of text.matchAll(/\b[0-9A-F]{24}\b/g)) if (!entries.has(id)) yield `${file} names ${id}`;
  for (const [, path] of text.matchAll(/isa = PBXFileReference; .*\bpath = "?([^";]+)"?; sourceTree = "<group>"/g))
    if (!existsSync(`${ios}App/${path}`)) yield `${file} names ${path}`;
}

/** What Gradle or Xcode would stumble over. */
export function templateFaults() {
  const main = `${android}app/src/main/`;
  const files = globSync(`${main}{AndroidManifest.xml,res/**/*.xml}`);
  const lists = globSync(`${ios}App/*.{plist,entitlements,xcprivacy}`);
  return [...unreadable([...files, ...lists]), ...lostResources(files), ...lostEntries()];
}

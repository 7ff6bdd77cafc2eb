import { createHash } from 'node:crypto';
import { editionSettings } from '../edition/edition.ts';
import { buildNumber } from './build_number.ts';
import { change, ios } from './project.ts';

const project = `${ios}App.xcodeproj/project.pbxproj`;

/** Sets what the project itself knows of the app: versions, kinds of phone, signing and languages. */
export function changeProject() {
  const { version, phones } = editionSettings();
  const signing = [
    'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;',
    ...(phones?.appleTeam ? [`DEVELOPMENT_TEAM = ${phones.appleTeam};`] : []),
    'INFOPLIST_FILE = App/Info.plist;',
  ];
  change(
    project,
    ['MARKETING_VERSION = 1.0;', `MARKETING_VERSION = ${version};`],
    ['CURRENT_PROJECT_VERSION = 1;', `CURRENT_PROJECT_VERSION = ${buildNumber()};`],
    ['TARGETED_DEVICE_FAMILY = "1,2";', 'TARGETED_DEVICE_FAMILY = 1;'],
    ['INFOPLIST_FILE = App/Info.plist;', signing.join('\n\t\t\t\t')],
    ['developmentRegion = en;', 'developmentRegion = vi;'],
    ['knownRegions = (\n', 'knownRegions = (\n\t\t\t\tvi,\n'],
  );
}

const idOf = (text: string) => createHash('sha256').update(text).digest('hex').slice(0, 24).toUpperCase();

/** Only what is a member of the project gets into the app: it needs an entry for the file and one for its use. */
export function addResource(file: string, type: string) {
  const entry = `${idOf(`${file} reference`)} /* ${file} */`;
  const member = `${idOf(`${file} member`)} /* ${file} in Resources */`;
  const info = '\t\t\t\t504EC3131FED79650016851F /* Info.plist */,\n';
  const assets = '\t\t\t\t504EC30F1FED79650016851F /* Assets.xcassets in Resources */,\n';
  const files = '/* End PBXFileReference section */';
  const uses = '/* End PBXBuildFile section */';
  const look = `lastKnownFileType = ${type}; path = "${file}"; sourceTree = "<group>";`;
  change(
    project,
    [files, `\t\t${entry} = {isa = PBXFileReference; ${look} };\n${files}`],
    [uses, `\t\t${member} = {isa = PBXBuildFile; fileRef = ${entry}; };\n${uses}`],
    [info, `${info}\t\t\t\t${entry},\n`],
    [assets, `${assets}\t\t\t\t${member},\n`],
  );
}

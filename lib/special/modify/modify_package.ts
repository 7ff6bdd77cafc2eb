import { Package, type PageBuilder } from '#core/package.ts';

/** What this edition builds itself. It comes first, so its pages win over any feature's of the same name. */
class ModifyPackage extends Package {
  getPages(): Record<string, PageBuilder> {
    return {};
  }
}

export const ModifyPKG = new ModifyPackage();

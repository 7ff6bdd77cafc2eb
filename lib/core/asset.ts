/** The address of a picture or text file that the app carries. */
export const asset = (path: string) => import.meta.env.BASE_URL + path;

let known: Promise<ReadonlySet<string>> | undefined;

const list = async () => {
  const answer = await fetch(asset('assets.json'));
  return new Set<string>(await answer.json());
};

export async function assetExists(path: string) {
  known ??= list();
  try {
    return (await known).has(path);
  } catch {
    known = undefined;
    return false;
  }
}

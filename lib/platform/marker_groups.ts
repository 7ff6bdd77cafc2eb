interface Spot {
  x: number;
  y: number;
}

/** Spots that would lie on each other, gathered round the first of them. */
export function gather<T extends Spot>(spots: readonly T[], reach: number): T[][] {
  const cells = new Map<string, T[][]>();
  const groups: T[][] = [];
  for (const spot of spots) {
    const [column, row] = [Math.floor(spot.x / reach), Math.floor(spot.y / reach)];
    const near = [-1, 0, 1].flatMap((right) =>
      [-1, 0, 1].flatMap((down) => cells.get(`${column + right} ${row + down}`) ?? []),
    );
    const group = near.find(([first]) => Math.hypot(first!.x - spot.x, first!.y - spot.y) < reach);
    if (group) {
      group.push(spot);
      continue;
    }
    const fresh = [spot];
    const cell = `${column} ${row}`;
    cells.set(cell, [...(cells.get(cell) ?? []), fresh]);
    groups.push(fresh);
  }
  return groups;
}

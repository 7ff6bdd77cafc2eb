export type Point = readonly [latitude: number, longitude: number];

/** How much a street matters: 1 a highway or avenue, 2 a main street, 3 any other. */
export type Rank = 1 | 2 | 3;

export interface Street {
  name: string;
  rank: Rank;
  path: Point[];
}

/** A river or canal by its middle line and its width in metres. */
export interface River {
  name?: string;
  width: number;
  path: Point[];
}

/** A lake, park, airport or stretch of sea by its border. */
export interface Area {
  name?: string;
  border: Point[];
  /** Where its name stands, if not in its middle. */
  at?: Point;
}

/** A ward or neighbourhood by its middle. */
interface Ward {
  name: string;
  district: string;
  at: Point;
}

export interface City {
  province: string;
  at: Point;
  /** Where side streets fill the ground between the big ones. */
  built: Point[];
  /** Where every street is told by name. */
  streeted: Point[];
  /** How far the blocks are turned, in radians. */
  turn: number;
  districts: { name: string; at: Point }[];
  wards: Ward[];
  landmarks: { name: string; at: Point }[];
  land?: Area[];
  sea?: Area[];
  lakes: Area[];
  rivers: River[];
  parks: Area[];
  airports: Area[];
  streets: Street[];
}

/** Reads "10.7762 106.7013, 10.7724 106.7059". */
export const points = (text: string): Point[] =>
  text.split(',').map((pair) => {
    const [latitude = 0, longitude = 0] = pair.trim().split(' ').map(Number);
    return [latitude, longitude];
  });

export const point = (text: string): Point => points(text)[0]!;

const metresPerDegree = 111_000;

/**
 * Planned quarters have square blocks, so their streets are told in metres: along the main axis, which points `degrees`
 * east of north, and across it to the left.
 */
export const quarter =
  ([latitude, longitude]: Point, degrees: number) =>
  (text: string): Point[] => {
    const [sin, cos] = [Math.sin((degrees * Math.PI) / 180), Math.cos((degrees * Math.PI) / 180)];
    const perLongitude = metresPerDegree * Math.cos((latitude * Math.PI) / 180);
    return points(text).map(([along, across]) => [
      latitude + (along * cos + across * sin) / metresPerDegree,
      longitude + (along * sin - across * cos) / perLongitude,
    ]);
  };

export const street = (name: string, rank: Rank, path: string | Point[]): Street => ({
  name,
  rank,
  path: typeof path === 'string' ? points(path) : path,
});

export const area = (name: string, border: string | Point[], at?: Point): Area => ({
  name,
  border: typeof border === 'string' ? points(border) : border,
  at,
});

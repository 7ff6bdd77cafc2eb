/** A whole number keeps its ".0", as the maps' own links write it. */
const decimal = (value: number) => (Number.isInteger(value) ? value.toFixed(1) : String(value));

/** One end of a way: its coordinates, or its address while nobody knows them. */
export const directionsPoint = (latitude: number | undefined, longitude: number | undefined, address: string) =>
  latitude === undefined || longitude === undefined
    ? address.replaceAll(' ', '+')
    : `${decimal(latitude)},${decimal(longitude)}`;

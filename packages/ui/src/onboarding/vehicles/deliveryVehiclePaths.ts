/**
 * Holds the outlines of the delivery vehicles as SVG path data and finds one by its vehicle type.
 * The wheels are computed as circles standing on one height, and the bodies are written out after
 * them in the same path.
 */
const wheels = (rear: number, front: number, radius: number) =>
  [rear, front]
    .map((x) => {
      // An arc that ends where it starts isn't drawn, so a circle takes two halves. For x 9 and
      // radius 6 the path starts at 3, goes 12 to the right and 12 back.
      const half = `a${radius} ${radius} 0 1 0`;
      return `M${x - radius} 34${half} ${2 * radius} 0${half} ${-2 * radius} 0`;
    })
    .join('');

/** The delivery vehicles in outline, on a ground of 48 by 48, with the front to the right. */
export const DELIVERY_VEHICLE_PATHS = {
  MOTORCYCLE: `${wheels(9, 39, 6)}M9 34L18 22L26 34zM39 34L32 14M32 14h-5M12 20h9M24 23l10-3`,
  TRICYCLE: `${wheels(8, 38, 5)}M8 34L13 21L20 34zM9 19h8M20 34h13M23 16v13h21V16M30 21v8M37 21v8`,
  VAN: `${wheels(12, 38, 5)}M7 34H5a2 2 0 0 1-2-2V15a3 3 0 0 1 3-3h23a4 4 0 0 1 3 1.3l7 8.2l4 1.7a3 3 0 0 1 2 2.8V34h-2M17 34h16M27 17h3l4.5 5.5H27zM22 12v22`,
  TRUCK: `${wheels(12, 38, 5)}M7 34H3V9h25v25M17 34h16M3 16h25M28 18h8l6 7l3 2v7h-2M32 22h2.5l3.5 4H32z`,
  BUS: `${wheels(12, 38, 5)}M7 34H3V14a4 4 0 0 1 4-4h34a4 4 0 0 1 4 4v20h-2M17 34h16M3 15h42M3 23h42M13.5 15v8M24 15v8M34.5 15v8M3 28h3`,
} as const;

export type DeliveryVehicle = keyof typeof DELIVERY_VEHICLE_PATHS;

/**
 * Looks at own keys only, so "toString" gives undefined and not an inherited function.
 */
export const deliveryVehiclePath = (vehicle: string): string | undefined =>
  Object.hasOwn(DELIVERY_VEHICLE_PATHS, vehicle)
    ? DELIVERY_VEHICLE_PATHS[vehicle as DeliveryVehicle]
    : undefined;

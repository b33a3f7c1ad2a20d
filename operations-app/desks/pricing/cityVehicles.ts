import { VEHICLE_CLASSES } from '../../desk-kit/trade/vehicles';

/** The vehicle classes that deliver inside a city, as the options of a choice. */
export const CITY_VEHICLES = VEHICLE_CLASSES.filter(({ value }) => value !== 'BUS');

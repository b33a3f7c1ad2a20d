/** An order whose load the service fails to find out. */
export const MATERIALS_UNKNOWN = 'order-00000988';

/** Parcels that nobody has weighed and measured. */
export const UNMEASURED = ['group-1041-2'];

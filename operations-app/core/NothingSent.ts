/** A write that ended before anything went out. Its message tells the worker why. */
export class NothingSent extends Error {}

/**
 * zone.js would prepare every element for listeners set by `onload = …`. The few that are set here only settle promises,
 * which it follows anyway.
 */
Object.assign(globalThis, { __Zone_disable_on_property: true });

/** zone.js would prepare every element for listeners set by `onclick = …`, which nobody here uses. */
Object.assign(globalThis, { __Zone_disable_on_property: true });

import { packDefinition, unpackDefinition } from '/work/main/src/definition/packing';
import { readFileSync, writeFileSync } from 'fs'; import { gzipSync } from 'zlib'; import assert from 'assert';
const t = readFileSync('/work/main/src/definition/buildOrders.json', 'utf8'); const d = JSON.parse(t);
const p = packDefinition(d); writeFileSync('/tmp/speed/packed.json', JSON.stringify(p));
console.log(gzipSync(t, { level: 9 }).length, gzipSync(JSON.stringify(p), { level: 9 }).length, gzipSync(p.ids + p.text, { level: 9 }).length, p.text.length, p.ids.length);
const u = unpackDefinition(p, d.cloud);
for (const r of Object.values(d.functions) as any[]) { delete r.name; delete r.customName; } assert.deepEqual(u, d);
for (let i = 0; i < 8; i++) { const a = performance.now(); unpackDefinition(p, 'http://127.0.0.1:9999'); const b = performance.now(); JSON.parse(t); console.log((b - a).toFixed(1), (performance.now() - b).toFixed(1)); }

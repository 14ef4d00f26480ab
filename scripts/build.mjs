import { buildApp } from './buildApp.mjs';
import { needPackages } from './needs.mjs';
import { readBrand } from './options.mjs';

const wanted = readBrand();
needPackages();
await buildApp(wanted);

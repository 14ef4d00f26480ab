import { Component, inject } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { provideNavigation } from '@navigation/provideNavigation';
import { features } from './nuv';

@Component({ selector: 'nuv-root', template: '<nuv-outlet />', imports: [NuvOutlet] })
class NuvRoot {
  constructor() {
    inject(Navigation).start('/app/home');
  }
}

void bootstrapApplication(NuvRoot, { providers: [provideNavigation(features)] });

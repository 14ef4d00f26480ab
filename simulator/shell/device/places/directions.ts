import type { DirectionsPlugin } from '@platform/device/places';
import { element } from '../../dom';
import type { Device } from '../device';

/** Another app of the device shows the way, while this one waits in the background. */
export function directionsPlugin(device: Device): DirectionsPlugin {
  const show = (...lines: string[]): void =>
    device.views.open({
      title: device.say('Directions', 'Itinéraire'),
      content: element('div', { className: 'plain' }, ...lines.map((line) => element('p', {}, line))),
      closed: device.pause(),
    });
  return {
    openDirectionsToCoords: ({ name, location, phone = '' }) => show(name, `${location.lat}, ${location.lon}`, phone),
    openDirectionsToAddress: (address) => show(address),
  };
}

import { storage } from '~/core/storage/storage';
import { push } from '~/platform/push';
import { splash } from '~/platform/splash';
import { startStepCounting } from '~/platform/steps';

/** Starts the services that may only run after the user has agreed to the privacy policy. */
export function startConsentedServices(stepsAfter = 0): void {
  splash.initSDK();
  push.start((token) => void (token && storage.set('duv@deviceToken', token)));
  setTimeout(startStepCounting, stepsAfter);
}

/** A build for a credit union with a home screen of its own puts its module here. */
export function configureBrand(): void {}

export interface Position {
  latitude: number
  longitude: number
}

/** The learner's position in "wgs84". Rejects when the phone cannot tell or is not allowed to. */
export const currentPosition = () =>
  new Promise<Position>((resolve, reject) => {
    if (!navigator.geolocation) return reject(new Error('No position here'))
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      reject,
      { timeout: 10_000, maximumAge: 60_000 },
    )
  })

export interface Position {
  latitude: number
  longitude: number
}

/** Where the learner is, in "wgs84". Rejects when the phone can't tell or may not. */
export const currentPosition = () =>
  new Promise<Position>((resolve, reject) => {
    if (!navigator.geolocation) return reject(new Error('No position here'))
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      reject,
      { timeout: 10_000, maximumAge: 60_000 },
    )
  })

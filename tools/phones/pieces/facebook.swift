/// Facebook's code is in every build, and fails where the brand has no app there.
let hasFacebook = Bundle.main.object(forInfoDictionaryKey: "FacebookAppID") != nil

        if FirebaseOptions.defaultOptions() != nil { FirebaseApp.configure() }
        if hasFacebook {
            ApplicationDelegate.shared.application(application, didFinishLaunchingWithOptions: launchOptions)
        }
